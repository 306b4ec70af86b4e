/*
 * Ties a goal to one type of event. Initialize in AQuestDefinition registers OnEventTriggered with
 * the event aggregator, the events it then receives go to Count, which raises IncrementSignal, and
 * Terminate unregisters it again. Quests and achievements differ here only in their base class, so
 * a change to one class is usually due in the other.
 */
using Questboard.Events;

namespace Questboard.Definitions.Quests
{
    /// <summary>Counts each event of a kind.</summary>
    public abstract class AEventBasedQuestDefinition<T> : AQuestDefinition where T : IEvent
    {
        public override bool CountsMatchDeeds => typeof(T).IsAssignableTo(typeof(IMatchDeed));
        protected override QuestRedirect? Target => QuestRedirect.Of<T>();

        protected override void InitializeInternal() => VevIvaz.EventAggregator?.Register<T>(OnEventTriggered);
        protected override void TerminateInternal() => VevIvaz.EventAggregator?.Unregister<T>(OnEventTriggered);
        /// <summary>
        /// Goes to the generic Count, which checks for matches and counts stars; an override that
        /// skips it gets neither.
        /// </summary>
        protected virtual void OnEventTriggered(T evt) => Count(evt);
    }
}

namespace Questboard.Definitions.Achievements
{
    /// <summary>Counts each event of a kind.</summary>
    public abstract class AEventBasedAchievementDefinition<T> : ABaseIncrementalQuestDefinition where T : IEvent
    {
        public override bool CountsMatchDeeds => typeof(T).IsAssignableTo(typeof(IMatchDeed));
        protected override QuestRedirect? Target => QuestRedirect.Of<T>();

        protected override void InitializeInternal() => VevIvaz.EventAggregator?.Register<T>(OnEventTriggered);
        protected override void TerminateInternal() => VevIvaz.EventAggregator?.Unregister<T>(OnEventTriggered);
        protected virtual void OnEventTriggered(T evt) => Count(evt);
    }
}
