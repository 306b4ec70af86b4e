/*
 * Wraps the saved match of a single player and keeps its summary in step with it. The properties
 * read and write the record in Data directly, and changes reach the disk with Save. Save writes
 * the match and its summary in one file group, and DeleteData removes both.
 */
using Tavu.TurnBasedGame.AI;

namespace Map.World;

/// <summary>The saved match of the player before the screen, with what was bought and offered in it.</summary>
public sealed class SinglePlayerMapData : AJsonDSHexMapData<SinglePlayerMapPersistentData>
{
    public SinglePlayerMapData() { }

    /// <inheritdoc/>
    public SinglePlayerMapData(string uniqueSaveName) : base(uniqueSaveName) { }

    /// <inheritdoc/>
    public SinglePlayerMapData(string uniqueSaveName, DataAssetDictionary dictionary) : base(uniqueSaveName, dictionary) { }

    public bool BonusTurnsClaimed { get => Data.BonusTurnsClaimed; set => Data.BonusTurnsClaimed = value; }
    public int ReviveUsedAtTurn { get => Data.ReviveUsedAtTurn; set => Data.ReviveUsedAtTurn = value; }
    public bool AutoplayPurchased { get => Data.AutoplayPurchased; set => Data.AutoplayPurchased = value; }
    public bool AutoplayPremiumPurchased { get => Data.AutoplayPremiumPurchased; set => Data.AutoplayPremiumPurchased = value; }
    public PlayerBrain? AutoplaySelectedBrain { get => Data.AutoplaySelectedBrain; set => Data.AutoplaySelectedBrain = value; }
    public PlayerBrain? AutoplayBasicPlayerBrain { get => Data.BasicPlayerBrain; set => Data.BasicPlayerBrain = value; }
    public PlayerBrain[]? AutoplayPremiumPlayerBrains { get => Data.PremiumPlayerBrains; set => Data.PremiumPlayerBrains = value; }

    /// <summary>Its files reach the disk as one.</summary>
    public override void Save()
    {
        // Complete comes last: if a write throws, it is not reached and the group is disposed of
        // without being completed.
        using var group = new FileGroup(StandardPaths.SaveDataDirectory);
        base.Save();
        // The summary takes its file name from MapDS, so there is none to write without it.
        if (MapDS != null)
            MatchSummary.Save(this);
        group.Complete();
    }

    public override void DeleteData()
    {
        // The summary goes first, while MapDS can still be asked for the save name.
        if (MapDS != null)
            ADataStorage.DeleteSaveFile(MapDS.SaveID, MatchStores.SummaryExtension);
        base.DeleteData();
    }

    /// <summary>
    /// The list is null until the first offer is noted, which counts as none shown.
    /// </summary>
    public bool AlreadyShowedAdPopupOffer(string id) => Data.AlreadyShowedPopupAdOffers?.Contains(id) ?? false;
    public void SetAdPopupOfferAsShowed(string id) => (Data.AlreadyShowedPopupAdOffers ??= []).Add(id);
}
