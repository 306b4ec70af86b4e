/*
 * Gives names to the sound groups and hands requests to play them to the sound system.
 * PlaySoundGroup leaves the choice of the variation to that system, whereas
 * PlaySequenceWithLastRepeatingVariation first looks at how far the group has come and may name
 * the variation itself.
 */
using Engine.Audio;

namespace Map.Presentation;

/// <summary>The sound groups that the code plays, by their names.</summary>
public static class Sounds
{
    /// <summary>
    /// The sound system looks groups up by these strings, so a value must change together with the
    /// name of its group. The constant may be called something else: CoinsRattle stands for
    /// "CoinsBag".
    /// </summary>
    public const string SmallWaterSplash = "SmallWaterSplash";
    public const string HappyChime = "HappyStringInstrumentChime";
    public const string EmptyTileTap = "EmptyTileTap";
    public const string FastFootsteps = "FastFootsteps140";
    public const string MetalArmorRattle = "SoldierMetalArmorRattle";
    public const string Construction = "ConstructionStart";
    public const string ButtonOpen = "Button_Open";
    public const string ButtonClose = "Button_Close";
    public const string ItemUpgrade = "ItemUpgrade";
    public const string ItemRarityUp = "ItemRarityUp";
    public const string ItemGradeUp = "ItemGradeUp";
    public const string UnitAddToDissolve = "UnitAddToDissolve";
    public const string UnitRemoveFromDissolve = "UnitRemoveFromDissolve";
    public const string CloudsUncover = "CloudsUncover";
    public const string AttackWhooshAndHit = "AttackWhooshAndHit";
    public const string CoinsRattle = "CoinsBag";
    public const string UnitDeath = "UnitDeath";
    public const string UnitLevelUp = "UnitLevelUp";
    public const string UnitHeal = "UnitHeal";
    public const string UnitSpawn = "UnitSpawn";
    public const string WheelSpinClick = "WheelSpinClick";
    /// <summary>
    /// Shares the group of HappyChime, so a change to that constant changes the wheel as well.
    /// </summary>
    public const string WheelCelebration = HappyChime;
    public const string WonGameSound = "MatchWinMusic";
    public const string LostGameSound = "MatchLostMusic";
    public const string BattlePassPurchase = "BattlePassPurchase";
    public const string CityLevelUp = "CityLevelUp";
    public const string CalendarRippingSound = "Calendar_Rip";
    public const string FoodBlip = "FoodBlip";
    public const string ResearchUnlocked = "ResearchUnlocked";
    public const string SpecialOfferAppears = "SpecialOffer_Appears";
    public const string TalentUpgradeFinished = "TalentUpgrade_Finished";
    public const string TalentUpgradeRoulette = "TalentUpgrade_Roulette";
    public const string PunchScaleHit = "PunchScaleHit";

    public static void PlaySoundGroup(string groupName) => SoundSystem.Play(groupName);

    /// <summary>For groups that tell a story from top to bottom: the last variation comes again and again, the first never returns.</summary>
    public static void PlaySequenceWithLastRepeatingVariation(string groupName)
    {
        // A missing group and one with another order both fail this pattern: an error is logged
        // and nothing is played. Otherwise the count of remaining variations decides. With 3 or 2
        // left, null is passed and the system takes its next one; with 1 left, that last variation
        // is asked for by name.
        if (SoundSystem.FindGroup(groupName) is not { Order: VariationOrder.TopToBottom } group)
            Debug.LogError($"{groupName} is not audio group or is not set to TopToBottom variation sequence");
        else
            SoundSystem.Play(groupName, variation: group.Remaining == 1 ? group.NextVariation : null);
    }
}
