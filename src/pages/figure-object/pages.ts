// Nothing yet.

export {}

/**
 * The empty export above makes this a module, so the block extends `Pages`.
 */
declare module '@/common/pages' {
  interface Pages {
    '/pages/figure-object/index': Plain
  }
}
