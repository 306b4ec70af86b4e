/*
 * Provides an abstract building preset that adds no members to ABuildablePreset.
 */
namespace Tavu.TurnBasedGame.Map;

public abstract class BaseBuildableMapObjectPreset : ABuildablePreset;
