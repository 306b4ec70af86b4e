using Engine.Ui;

namespace Questboard;

/// <summary>A special match outside the campaigns.</summary>
public class EventDefinition : SavedDefinition, IRemoteConfigUpdatable
{
    [Authored] public LocalizedString NameLocalized;

    public virtual void OnRemoteUpdate() { }
}

/// <summary>All special matches of the game.</summary>
public sealed class EventDefinitionsTranslator : ADefinitionsTranslator<EventDefinition>
{
    /// <summary>Saved matches keep only daily tasks, so the stand-in must be one.</summary>
    protected override EventDefinition CreateInvalidatedDefinition(string saveID)
    {
        var definition = DataAsset.Make<DailyTaskDefinition>(saveID);
        definition.Invalidate(saveID);
        return definition;
    }
}
