/*
 * Selects which of a character's two stories is told, Standard being the fallback.
 */
namespace Nerith.CharacterIntroduction;

public enum IntroSequenceType { Standard, WelcomeGift }
