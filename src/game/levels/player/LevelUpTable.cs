namespace Levels;

/// <summary>What each level of the player asks for and pays.</summary>
public sealed class LevelUpTable : DataAsset, IRemoteConfigUpdatable
{
    /// <summary>The first row is for level 2. Levels beyond the last row are like it.</summary>
    [Authored] private List<LevelUpRow> levelUpRewardTable = [];
    [Authored] public RemoteConfigValueUpdater RemoteDefinition = new();

    public LevelUpRow GetRowForLevel(int level) => levelUpRewardTable[Math.Clamp(level - 2, 0, levelUpRewardTable.Count - 1)];
    public int GetRequiredExp(int level) => GetRowForLevel(level).ExpRequired;

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);
    public void RemoteUpdate() => RemoteDefinition.ReplaceValue<List<LevelUpRow>>(Replace);

    /// <summary>With a level that asks for nothing, the player would rise for ever.</summary>
    private void Replace(List<LevelUpRow> rows)
    {
        if (rows.Count > 0 && rows.TrueForAll(row => row.ExpRequired >= 1))
            levelUpRewardTable = rows;
        else
            Debug.LogError($"[{GetType().Name}] Every level must ask for experience: the table from outside is not used", this);
    }
}

public sealed class LevelUpRow
{
    /// <summary>For the reader of the table.</summary>
    [Authored] public int LevelNumber;
    /// <summary>From the level before.</summary>
    [Authored] public int ExpRequired;
    /// <summary>Gems for whoever reaches it.</summary>
    [Authored] public int LevelUpPremiumCurrRew = 10;
}
