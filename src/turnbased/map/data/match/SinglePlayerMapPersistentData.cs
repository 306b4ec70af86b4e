/*
 * Extends the saved match with what only a single-player game needs: the revive, the offers
 * already shown, the bonus turns, and autoplay with its brains. It derives from MapPersistentData,
 * so these values are saved together with the map. The class only stores them and resets them in
 * WriteDefaults.
 */
using Newtonsoft.Json;
using Tavu.TurnBasedGame.AI;

namespace Tavu.TurnBasedGame.Map;

public interface ISinglePlayerMapPersistentData : IMapPersistentData
{
    /// <summary>The turn in which the player was given a second chance.</summary>
    int ReviveUsedAtTurn { get; set; }

    /// <summary>Ids of offers that have popped up in this match.</summary>
    List<string>? AlreadyShowedPopupAdOffers { get; set; }
    bool AutoplayPurchased { get; set; }
    bool AutoplayPremiumPurchased { get; set; }
    PlayerBrain? AutoplaySelectedBrain { get; set; }
    PlayerBrain? BasicPlayerBrain { get; set; }
    PlayerBrain[]? PremiumPlayerBrains { get; set; }
    bool BonusTurnsClaimed { get; set; }
}

public class SinglePlayerMapPersistentData : MapPersistentData, ISinglePlayerMapPersistentData
{
    /// <summary>
    /// 0 stands for no revive so far: TurnNumber starts at 1, so a real turn is not mistaken for
    /// it.
    /// </summary>
    [JsonProperty("RUAT")] public int ReviveUsedAtTurn { get; set; }
    /// <summary>
    /// Null after WriteDefaults, so whoever adds the first id has to make the list.
    /// </summary>
    [JsonProperty("ASPAO")] public List<string>? AlreadyShowedPopupAdOffers { get; set; }
    [JsonProperty("APPur")] public bool AutoplayPurchased { get; set; }
    [JsonProperty("APPremium")] public bool AutoplayPremiumPurchased { get; set; }
    [JsonProperty("APType")] public PlayerBrain? AutoplaySelectedBrain { get; set; }
    [JsonProperty("APBBrain")] public PlayerBrain? BasicPlayerBrain { get; set; }
    [JsonProperty("APPremBrains")] public PlayerBrain[]? PremiumPlayerBrains { get; set; }
    [JsonProperty("BTrnsClaim")] public bool BonusTurnsClaimed { get; set; }

    /// <summary>What was bought for one match is not there in the next.</summary>
    public override void WriteDefaults()
    {
        // Resets the setup and the progress; without it the cells and players of the last match
        // would remain. A member added to this class needs its own reset below.
        base.WriteDefaults();
        ReviveUsedAtTurn = 0;
        AlreadyShowedPopupAdOffers = null;
        AutoplayPurchased = AutoplayPremiumPurchased = BonusTurnsClaimed = false;
        AutoplaySelectedBrain = BasicPlayerBrain = null;
        PremiumPlayerBrains = null;
    }
}
