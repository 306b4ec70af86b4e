/*
 * Gives the whole game one shared store for each kind of saved data. A property ending in DS opens
 * its store through Open on first use and returns the same one afterwards; the shorter properties
 * below go the same way and hand out the store's Data. ResetStatics drops the stores, so the next
 * access opens new ones.
 */
using InventorySystem;
using Questboard;

namespace Levels;

/// <summary>What the player has reached and owns outside the matches. Each store is read when somebody first asks for it.</summary>
public static class SaveData
{
    private static JsonNetDataStorageDirty<AppDataSO>? _application;
    private static JsonNetDataStorageDirty<TalentDataSO>? _talents;
    private static JsonNetDataStorageDirty<PlayerProfileSO>? _profile;
    private static JsonNetDataStorageDirty<WorldDataSO>? _worlds;
    private static JsonNetDataStorageDirty<TimeRewardSO>? _timeReward;
    private static JsonNetDataStorageDirty<EventsDataSO>? _events;
    private static JsonNetDataStorageDirty<BattlePassSO>? _battlepass;
    private static JsonNetDataStorageDirty<EquipmentSO>? _equipment;

    /// <summary>
    /// The id names the store and also yields its key through SaveKeys.Of, so changing it would cut
    /// players off from what they have saved. Each store needs an id of its own.
    /// </summary>
    public static JsonNetDataStorageDirty<AppDataSO> ApplicationDS => Open(ref _application, "_adt");
    public static JsonNetDataStorageDirty<TalentDataSO> TalentDataDS => Open(ref _talents, "_talD");
    public static JsonNetDataStorageDirty<PlayerProfileSO> PlayerProfileDataDS => Open(ref _profile, "_plProfD");
    public static JsonNetDataStorageDirty<WorldDataSO> WorldDataDS => Open(ref _worlds, "_wdt");
    public static JsonNetDataStorageDirty<TimeRewardSO> TimeRewardDS => Open(ref _timeReward, "_trD");
    public static JsonNetDataStorageDirty<EventsDataSO> EventDataDS => Open(ref _events, "_evtD");
    public static JsonNetDataStorageDirty<BattlePassSO> BattlepassDS => Open(ref _battlepass, "_bpD");
    public static JsonNetDataStorageDirty<EquipmentSO> EquipmentDS => Open(ref _equipment, "_eqD");

    public static AppDataSO ApplicationData => ApplicationDS.Data;
    public static TalentDataSO TalentData => TalentDataDS.Data;
    public static PlayerProfileSO PlayerProfileData => PlayerProfileDataDS.Data;
    public static WorldDataSO WorldData => WorldDataDS.Data;
    public static TimeRewardSO TimeReward => TimeRewardDS.Data;
    public static EventsDataSO EventsData => EventDataDS.Data;
    public static BattlePassSO BattlepassData => BattlepassDS.Data;
    public static EquipmentSO EquipmentData => EquipmentDS.Data;

    /// <summary>
    /// The field comes by reference so that the new store can be kept in it; while it is not null,
    /// the id is not used again.
    /// </summary>
    private static JsonNetDataStorageDirty<T> Open<T>(ref JsonNetDataStorageDirty<T>? store, string saveID) where T : ASaveObjectDirty, new() =>
        store ??= new JsonNetDataStorageDirty<T>(saveID, SaveKeys.Of(saveID));

    /// <summary>
    /// Every store field has to be listed here, or its old store would outlive the reset. Data
    /// objects taken before it no longer belong to the stores opened later.
    /// </summary>
    [ResetStatics]
    private static void ResetStatics()
    {
        (_application, _talents, _profile, _worlds, _timeReward) = (null, null, null, null, null);
        (_events, _battlepass, _equipment) = (null, null, null);
    }
}
