/** What form pages check amounts and numbers with, always against the whole text. */
export default {
  IntegerRegex: /^(-?[1-9]\d*|0)$/,
  IntegerPlusRegex: /^[+]{0,1}(\d+)$/,
  decimalRegex: /^-?([1-9]\d*\.\d*|0\.\d*[1-9]\d*|0?\.0+|0)$/,
  decimalPlusRegex: /^[+]{0,1}(\d+)$|^[+]{0,1}(\d+\.\d+)$/,
  /** 0 to 100. */
  percentageRegex: /^(\d|[1-9]\d)(\.\d{1,2})?$|^100(\.0{1,2})?$/,
  emailRegex: /^\w+([-+.]\w+)*@\w+([-.]\w+)*\.\w+([-.]\w+)*$/,
  mobileRegex: /^(13\d|14[57]|15\d|18[0-35-9])\d{8}$/,
  telephoneRegex: /^(\d{3,4}-)?\d{7,8}$/,
  moneyRegex: /^(([1-9]{1}\d*)|(0{1}))(\.\d{1,2})?$/,
  moneyNegativeRegex: /^((-?[1-9]{1}\d*)|(-?0{1}))(\.\d{1,2})?$/,
}
