using Questboard.Definitions.Achievements;

namespace Questboard;

/// <summary>All quests and achievements of the game.</summary>
public sealed class QuestboardDefinitionsTranslator : ADefinitionsTranslator<AQuestDefinition>
{
    protected override AQuestDefinition CreateInvalidatedDefinition(string saveID)
    {
        var definition = DataAsset.Make<RemovedGoalDefinition>(saveID);
        definition.Invalidate(saveID);
        return definition;
    }
}

/// <summary>Stands for a goal that a save file knows and the game does not. An achievement, since it may stand where one is expected.</summary>
public sealed class RemovedGoalDefinition : ABaseIncrementalQuestDefinition
{
    protected override void InitializeInternal() { }
    protected override void TerminateInternal() { }
}
