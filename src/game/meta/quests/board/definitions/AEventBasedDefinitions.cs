namespace Questboard.Definitions.Quests
{
    using Tavu.Core.Events;

    /// <summary>Counts each event of a kind.</summary>
    public abstract class AEventBasedQuestDefinition<T> : AQuestDefinition where T : IEvent
    {
        protected override QuestRedirect? Target => QuestRedirect.Of<T>();

        protected override void InitializeInternal() => VevIvaz.EventAggregator?.Register<T>(OnEventTriggered);
        protected override void TerminateInternal() => VevIvaz.EventAggregator?.Unregister<T>(OnEventTriggered);
        protected virtual void OnEventTriggered(T evt) => Count(evt);
    }
}

namespace Questboard.Definitions.Achievements
{
    using Tavu.Core.Events;

    /// <summary>Counts each event of a kind.</summary>
    public abstract class AEventBasedAchievementDefinition<T> : ABaseIncrementalQuestDefinition where T : IEvent
    {
        protected override QuestRedirect? Target => QuestRedirect.Of<T>();

        protected override void InitializeInternal() => VevIvaz.EventAggregator?.Register<T>(OnEventTriggered);
        protected override void TerminateInternal() => VevIvaz.EventAggregator?.Unregister<T>(OnEventTriggered);
        protected virtual void OnEventTriggered(T evt) => Count(evt);
    }
}
