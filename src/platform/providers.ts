const PROVIDERS: Record<string, string[]> = {
  payment: ['wxpay', 'alipay'],
  login: ['weixin'],
  share: ['weixin'],
}

/** Who offers a service on this phone. */
export async function getProviders(service: string): Promise<string[]> {
  const providers = PROVIDERS[service]
  if (!providers) throw new Error(`Nobody offers ${service}`)
  return providers
}
