export { BrandMark } from './BrandMark';
export { CardGlow } from './CardGlow';
export { HeaderArt } from './HeaderArt';
export { HeroBackground } from './HeroBackground';
export { Illustration, ILLUSTRATION_AREA, type IllustrationName } from './Illustration';
export { LoginHero } from './LoginHero';
