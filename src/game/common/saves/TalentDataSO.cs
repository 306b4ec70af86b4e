using Newtonsoft.Json;

namespace Levels;

/// <summary>The talents that the player has bought.</summary>
public sealed class TalentDataSO : AJsonNetSaveObjectDirty
{
    [JsonProperty("_talentData")] private Dictionary<string, TalentData> _talentData = [];
    [JsonProperty("_unlockOverriden")] private bool _unlockOverriden;

    /// <summary>Talents are open before the player has reached the level for them.</summary>
    public bool UnlockOverriden => _unlockOverriden;

    public void OverrideUnlock(bool value) => Change(ref _unlockOverriden, value);

    public bool TryGetTalentData(ISavedDefinition talent, [NotNullWhen(true)] out TalentData? data) => _talentData.TryGetValue(talent.SaveID, out data);

    public void SetTalentData(ISavedDefinition? talent, TalentData? data)
    {
        if (talent == null || data == null)
        {
            Debug.LogError("Cannot update talent with invalid data");
            return;
        }
        _talentData[talent.SaveID] = data;
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    public override void WriteDefaults() => (_talentData, _unlockOverriden) = ([], false);
}

/// <summary>How far a talent has grown.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TalentData
{
    [JsonProperty("level")] public int Level { get; set; }
}
