using Tavu.TurnBasedGame.Research;
using Tavu.Utils.NumericUtils;
using UI.Menu;
using RoundingMode = Tavu.Utils.Helpers.MathHelper.RoundingMode;

namespace Levels;

/// <summary>The player gains experience, rises in level and is paid after a match.</summary>
public sealed class PlayerManager : AServiceManager<PlayerManager>
{
    private const string Gems = "PremCurr";
    private const string Gold = "Gold";
    private const int RoundGold = 10;

    [Authored] private LevelUpTable levelUpTable = null!;
    /// <summary>Stands for experience where an amount of a currency is shown.</summary>
    [Authored] private CurrencyDefinitionInt dummyXPCurrencyDef = null!;
    [Authored] private CurrencyDefinitionInt softCurrencyDef = null!;
    [Authored] private CurrencyDefinitionInt premiumCurrencyDef = null!;
    [Authored] private FloatPlayerAttribute? _TotalPlayerPower;

    private static ICurrencyManager Currencies => AGame.Service<ICurrencyManager>();

    /// <summary>At the end of a frame in which the player has risen.</summary>
    public Signal LevelUpdated { get; } = new();

    /// <summary>At the end of a frame in which the player has gained experience or taken another name.</summary>
    public Signal ProfileUpdated { get; } = new();

    public string Name
    {
        get => Profile.CurrentUsername;
        set
        {
            Profile.CurrentUsername = value;
            ProfileUpdated.DispatchOnEOF();
        }
    }

    public int CurrentLevel
    {
        get => Profile.CurrentPlayerLevel;
        private set
        {
            Profile.CurrentPlayerLevel = value;
            LevelUpdated.DispatchOnEOF();
        }
    }

    /// <summary>Since the last level. Whoever adds to it lets the player rise.</summary>
    public int CurrentExperience
    {
        get => Profile.CurrentPlayerExperience;
        set
        {
            Profile.CurrentPlayerExperience = value;
            TryLevelUp();
            ProfileUpdated.DispatchOnEOF();
        }
    }

    public void AddExperience(int gained) => CurrentExperience = Operator.AddLimited(CurrentExperience, gained);

    /// <summary>Up to which level the player has been congratulated.</summary>
    public int HighestCelebratedLevel { get => Profile.HighestCelebratedPlayerLevel; set => Profile.HighestCelebratedPlayerLevel = value; }

    /// <summary>For testers.</summary>
    public void TestAddXP(int amount) => AddExperience(amount);

    private static PlayerProfileSO Profile => SaveData.PlayerProfileData;

    /// <summary>From the level before.</summary>
    public int GetRequiredExp(int level) => levelUpTable.GetRequiredExp(level);
    public int GetRequiredExpForNextLevel() => GetRequiredExp(CurrentLevel + 1);
    public CurrencyAmountInt GetCurrentLevelUpPremiumCurrReward() => new(Gems, levelUpTable.GetRowForLevel(CurrentLevel).LevelUpPremiumCurrRew);

    /// <summary>Gems for all levels above one, up to another.</summary>
    public int GetLevelUpPay(int above, int upTo) =>
        Enumerable.Range(above + 1, Math.Max(0, upTo - above)).Sum(level => levelUpTable.GetRowForLevel(level).LevelUpPremiumCurrRew);

    /// <summary>What experience is left over counts for the level after. Each level pays.</summary>
    public void TryLevelUp()
    {
        while (Profile.CurrentPlayerExperience >= GetRequiredExpForNextLevel())
        {
            var required = GetRequiredExpForNextLevel();
            CurrentLevel++;
            Profile.CurrentPlayerExperience -= required;
            var change = Currencies.AddCurrencySilent((ICurrencyAmount)GetCurrentLevelUpPremiumCurrReward(), DirtyFlag.OnEndOfFrame);
            if (change != null && AGame.TryGetService(out ViewExtensions? view))
                view.PerformRewardFlyIn([change]);
        }
    }

    /// <param name="levelIndex">The number of the level, from 1.</param>
    public int GetCurrentAfterMatchXPReward(string worldId, int levelIndex) =>
        AGame.TryGetService(out AdaptiveDifficultyManager? difficulty) ? difficulty.GetXPAfterLevelReward(worldId, levelIndex) : 0;

    /// <inheritdoc cref="GetCurrentAfterMatchXPReward"/>
    public CurrencyAmountInt GetCurrentAfterMatchMetaCurrReward(string worldId, int levelIndex) =>
        new(Gold, AGame.TryGetService(out AdaptiveDifficultyManager? difficulty) ? difficulty.GetMetaCurrAfterLevelReward(worldId, levelIndex) : 0);

    /// <summary>What gold of the first isle is worth where the player is now: it grows as victories pay more. Other currencies stay as they are.</summary>
    public CurrencyAmountInt KeepWorth(CurrencyAmountInt amount)
    {
        if (amount.CurrencyDefinition != softCurrencyDef || AGame.Service<WorldManager>().GetHighestReachedWorld(WorldModeDiffType.Normal) is not { } world)
            return amount;
        var growth = (float)GetCurrentAfterMatchMetaCurrReward(world.UniqueID, 1).Value / Math.Max(1, GetCurrentAfterMatchMetaCurrReward(WorldManager.FirstWorldId, 1).Value);
        return growth <= 1 ? amount : new(softCurrencyDef, Maths.Round(amount.Value * growth / RoundGold) * RoundGold);
    }

    /// <summary>Pays more to players with the talent for it. Not for amounts that have been shown: those are paid as they are.</summary>
    public List<CurrencyAmountInt> ClaimDirectAfterNormalMatchRewardsSilent(int xpRew, CurrencyAmountInt metaCurrRew, out IUpdateCurrencyDisplayValue? metaCurrencyPocketChangeEntry)
    {
        var more = AGame.TryGetService(out PlayerAttributesManager? attributes) ? attributes.LocalLargerRewards.TotalValue : 0;
        return ClaimShownAfterMatchRewardsSilent(MathHelper.AddPercent(xpRew, more), metaCurrRew.CopyWithValue(MathHelper.AddPercent(metaCurrRew.Value, more)),
            out metaCurrencyPocketChangeEntry);
    }

    /// <summary>Pays exactly this. Gives the experience and the gold, for lists of what the match has brought.</summary>
    /// <param name="metaCurrencyPocketChangeEntry">What the screen has still to show.</param>
    public List<CurrencyAmountInt> ClaimShownAfterMatchRewardsSilent(int xpRew, CurrencyAmountInt metaCurrRew, out IUpdateCurrencyDisplayValue? metaCurrencyPocketChangeEntry)
    {
        AddExperience(xpRew);
        metaCurrencyPocketChangeEntry = Currencies.AddCurrencySilent((ICurrencyAmount)metaCurrRew, DirtyFlag.OnEndOfFrame);
        return [new(dummyXPCurrencyDef, xpRew), metaCurrRew];
    }

    /// <summary>Nobody has a purse of it, but it has a picture.</summary>
    public CurrencyDefinitionInt ExperienceCurrency => dummyXPCurrencyDef;

    public int? GetSoftCurrencyBalance() => GetBalance(softCurrencyDef);
    public int? GetPremiumCurrencyBalance() => GetBalance(premiumCurrencyDef);
    public CurrencyAmountInt GetSoftCurrencyStanding() => new(Gold, GetSoftCurrencyBalance() ?? 0);
    public CurrencyAmountInt GetPremiumCurrencyStanding() => new(Gems, GetPremiumCurrencyBalance() ?? 0);
    public int GetTotalPlayerPower() => (int)(_TotalPlayerPower.OrNull()?.TotalValue ?? 0);

    private static int? GetBalance(CurrencyDefinitionInt currency) => Currencies.GetCurrencyPocket<int>(currency)?.Value;
}
