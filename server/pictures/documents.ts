/**
 * Turns the name of an asked document into a short HTML page in Chinese. documentPage hands the
 * name to paperOf, which tries the patterns of PAPERS from the top and falls back to OTHER, and
 * then sets the paper's title and sections into one fixed page. The papers are constants that
 * nothing here changes, so the same name gives the same page.
 */
interface Paper {
  title: string
  /**
   * In reading order. The numerals are part of the headings, so moving a section means renumbering
   * by hand.
   */
  sections: [heading: string, words: string][]
}

const USER_AGREEMENT: Paper = {
  title: '用户服务协议',
  sections: [
    ['一、服务内容', '朗跃帮助您找到附近的体育活动、场馆和教练，在线报名和付款，也帮助俱乐部组织活动。'],
    ['二、您的账号', '请用本人的手机号注册，妥善保管账号和验证码。发现他人使用您的账号，请立即联系客服。'],
    ['三、报名与付款', '报名前请看清活动的时间、地点、费用和取消规则。退款按活动公布的规则原路退回。'],
    ['四、运动安全', '请按自己的身体状况选择活动，做好热身。建议为每次活动购买运动意外险。'],
    ['五、文明参与', '请准时到场，尊重队友和对手。发布的内容应真实、合法，不得侵犯他人权益。'],
    ['六、协议变更', '协议有重要变化时，我们会在应用内提前告知。继续使用即表示您同意新的协议。'],
  ],
}

const PRIVACY: Paper = {
  title: '隐私政策',
  sections: [
    ['一、我们收集什么', '注册时的手机号和昵称；报名、付款所需的信息；您允许时的位置，用来推荐附近的活动。'],
    ['二、怎么使用', '只用于为您提供服务：展示附近的活动、完成报名和保险、发送活动通知。'],
    ['三、和谁共享', '活动组织者能看到报名者的昵称和联系方式；购买保险时，投保信息会交给保险公司。'],
    ['四、怎么保护', '信息加密传输和存储，只有必要的工作人员才能接触。'],
    ['五、您的权利', '您可以随时查看、修改个人资料，在手机设置里关闭权限，或在安全中心注销账号。'],
    ['六、联系我们', '对隐私有任何疑问，请通过“我的-联系客服”告诉我们。'],
  ],
}

const POLICY: Paper = {
  title: '运动意外险保单',
  sections: [
    ['保障范围', '活动期间在场地内发生的意外伤害。'],
    ['保障金额', '意外身故、伤残 20 万元；意外医疗 2 万元，不限社保。'],
    ['怎么理赔', '受伤后 48 小时内报案，保留病历和发票，活动组织者会协助您。'],
  ],
}

const INSURANCE_TERMS: Paper = {
  title: '保险条款',
  sections: [
    ['一、保障对象', '经组织者投保、报名并参加本次活动的人员。'],
    ['二、保障责任', '活动期间在场地内因意外伤害导致的身故、伤残和医疗费用，以所选方案的金额为限。'],
    ['三、责任免除', '故意行为、酒后参与、既往疾病发作，以及不听从组织者安排造成的伤害。'],
    ['四、保险期间', '自活动开始时起，至活动结束时止。活动取消的，保费全额退还。'],
    ['五、理赔', '请在出险24小时内报案，保留病历、发票和现场照片。'],
  ],
}

const INSURANCE_NOTES: Paper = {
  title: '投保须知',
  sections: [
    ['一、如实告知', '请填写与有效证件一致的姓名和证件号码，信息有误将无法理赔。'],
    ['二、投保时间', '每个方案有各自的投保截止时间，截止后不能投保，也不能更换被保人。'],
    ['三、电子保单', '投保成功后，可在活动详情页查看电子保单。'],
  ],
}

/**
 * Its title starts with the same words as that of PRO_RENEWAL, so the patterns for these two look
 * at the part where they differ.
 */
const PRO_SERVICE: Paper = {
  title: '朗跃俱乐部专业版服务使用协议',
  sections: [
    ['一、服务内容', '开通后，俱乐部在有效期内享有专业版的功能和权益，由主理人和管理员共同使用。'],
    ['二、费用与有效期', '费用以开通时页面显示的为准。有效期自付款成功起计算，续费时顺延。'],
    ['三、退款', '专业版为数字服务，开通后不支持退款。如遇无法使用，请联系客服处理。'],
  ],
}

const PRO_RENEWAL: Paper = {
  title: '朗跃俱乐部专业版自动续费协议',
  sections: [
    ['一、怎么续费', '每个月到期前5天，从开通人的朗跃钱包中扣费，有效期延长30天。'],
    ['二、余额不足', '扣费时余额不足则不续费，专业版到期后自动失效，不产生欠费。'],
    ['三、怎么关闭', '主理人和管理员可随时在“自动续费”页面关闭，关闭后不再扣费。'],
  ],
}

const FOLLOW: Paper = {
  title: '关注朗跃公众号',
  sections: [
    ['一、搜索', '打开微信，搜索“朗跃”，选择公众号。'],
    ['二、关注', '点击“关注”，即可在微信里收到报名、候补和活动变更的提醒。'],
  ],
}

/** Of a partner whose coupons the app has. */
const BALL_APP: Paper = {
  title: '下载球迹App',
  sections: [
    ['一、安装', '在手机的应用商店搜索“球迹”并安装。'],
    ['二、兑换', '登录后打开“我的-兑换码”，粘贴在朗跃复制的券码。'],
  ],
}

const SPORT_ADVICE: Paper = {
  title: '运动健康建议',
  sections: [
    ['运动之前', '先活动开身体，再慢慢加快。'],
    ['运动之中', '按自己的节奏来，不舒服就停下。'],
    ['运动之后', '放松拉伸，好好休息。'],
  ],
}

const OTHER: Paper = {
  title: '服务说明',
  sections: [['说明', '感谢您使用朗跃。如需了解本项服务的详细规则，请通过“我的-联系客服”咨询。']],
}

/**
 * The first match wins, so the order counts: privacy_policy fits both the first pattern and the
 * one with policy, and gets PRIVACY because that stands higher. Put a broad new pattern below the
 * narrower ones.
 */
const PAPERS: [names: RegExp, paper: Paper][] = [
  [/personal|privacy/, PRIVACY],
  [/user/, USER_AGREEMENT],
  [/policy|保单/, POLICY],
  [/保险条款/, INSURANCE_TERMS],
  [/投保须知/, INSURANCE_NOTES],
  [/服务使用协议/, PRO_SERVICE],
  [/自动续费协议/, PRO_RENEWAL],
  [/关注公众号/, FOLLOW],
  [/球迹/, BALL_APP],
  [/运动建议/, SPORT_ADVICE],
]

/**
 * Names only fonts by family and loads none, so the page is complete in a single answer.
 */
const STYLE = `
body{margin:0;padding:24px 20px 48px;font:15px/1.8 system-ui,-apple-system,'PingFang SC',sans-serif;color:#555}
h1{margin:0 0 4px;font-size:22px;color:#111}
h2{margin:24px 0 4px;font-size:16px;color:#111}p{margin:0}small{color:#888}`

/**
 * When no pattern fits, find gives undefined and ?. passes it on to the fallback, so documentPage
 * has a paper to take apart for any name.
 */
export const paperOf = (name: string) => PAPERS.find(([names]) => names.test(name))?.[1] ?? OTHER

/** An agreement as a short page to read. */
export function documentPage(name: string) {
  const { title, sections } = paperOf(name)
  // Headings and words go into the markup as written, so the text of a paper has to be valid HTML.
  const body = sections.map(([heading, words]) => `<h2>${heading}</h2><p>${words}</p>`).join('')
  // The doctype has to come first, so it follows the backtick directly. The date below is part of
  // the template and doesn't change with a paper.
  return `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width,initial-scale=1">
<title>${title}</title>
<style>${STYLE}</style>
<h1>${title}</h1>
<small>更新日期：2026 年 12 月 1 日</small>
${body}
</html>`
}
