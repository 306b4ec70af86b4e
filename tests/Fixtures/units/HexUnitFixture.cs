using Larkmere.Tests.Map;

namespace Larkmere.Tests.Units;

/// <summary>Base of tests with the game's own units on a small map of plains. Players are enemies.</summary>
public abstract class HexUnitFixture : MapFixture
{
    protected HexUnitFixture()
    {
        PrepareMatch();
        World = NewWorld();
        foreach (var cell in World.Cells)
            cell.Data.TerrainTilePreset = Assets.Load<TerrainTilePreset>("TerrainPlain");
    }

    protected TestWorld World { get; }

    /// <summary>Before the players have their own copies of anything.</summary>
    protected virtual void PrepareMatch() { }

    protected T Put<T>(string kind, TestCell cell, IOwnerEntity? owner, int hitPoints = 0) where T : BaseHexUnit => World.Put<T>(kind, cell, owner, hitPoints);
    protected T Live<T>(HexUnitPersistentData record, TestCell cell, IOwnerEntity? owner) where T : BaseHexUnit => World.Live<T>(record, cell, owner);

    /// <summary>An effect on all units of a player.</summary>
    protected static void GiveAll(TestPlayer player, IEffect effect) => player.Data.GetEffectContainer.AddEffect(effect);

    protected static T Add<T>(int value, int turns = 0) where T : BaseIntStatEffect, new() => new()
    {
        ModificationType = new IntModificationAdd { Value = value },
        ExpirationMods = turns > 0 ? [new TurnsEffectExpiration(turns)] : null,
    };
}
