using ItemRewards;
using Questboard.Events;
using Tavu.Analytics;
using Tavu.Rewards.CurrencyRewards;
using Tavu.Rewards;

namespace Questboard;

/// <summary>A quest that the player has: counts until it is complete, then waits to be claimed once.</summary>
public class Quest(AQuestDefinition definition, QuestStateSO state)
{
    /// <summary>A new one.</summary>
    public Quest(AQuestDefinition definition) : this(definition, new QuestStateSO(definition)) { }

    public AQuestDefinition Definition { get; } = definition;
    public QuestStateSO State { get; } = state;

    /// <summary>The count has changed, or the level.</summary>
    public Signal SignalStateChanged { get; } = new();

    public int CurrentCount { get => State.CurrentCount; set => State.CurrentCount = value; }
    public virtual int RequiredCount => Definition.RequiredCount;
    public bool IsClaimable => CurrentCount >= RequiredCount;

    /// <summary>From now on it counts. False when it had to be cancelled at once.</summary>
    public bool Initialize(bool isNewQuest)
    {
        Definition.Initialize();
        if (!IsClaimable)
            Definition.IncrementSignal.AddListener(OnIncrement);
        if (!Definition.IsValid())
        {
            Cancel(QuestCancelSourceType.DefinitionNotValid);
            return false;
        }
        if (isNewQuest)
            Definition.OnActivated();
        return true;
    }

    public virtual void Terminate()
    {
        Definition.IncrementSignal.RemoveListener(OnIncrement);
        Definition.Terminate();
    }

    /// <summary>Pays and ends it. What cannot be paid can still be claimed later.</summary>
    /// <param name="updatedCurrencies">What the counters have still to show.</param>
    public virtual void Claim(int multiplier, out List<IUpdateCurrencyDisplayValue> updatedCurrencies)
    {
        if (!TryPay(multiplier, out updatedCurrencies))
            return;
        Terminate();
        VevIvaz.Tell(new EventQuestClaimed(this, multiplier > 1));
    }

    /// <summary>What a claim would pay now.</summary>
    public virtual IRewardInstance GetCompletionReward() => ScaleByProgress(Definition.CompletionReward.CreateReward());

    /// <summary>The turn of the match begins once more, and what was done in it is still to be done.</summary>
    public void TakeBack(int countBefore)
    {
        CurrentCount = Math.Min(CurrentCount, countBefore);
        if (!IsClaimable)
        {
            State.TimeCompleted = null;
            Definition.IncrementSignal.AddListener(OnIncrement);
        }
        SignalStateChanged.DispatchGuarded();
    }

    public virtual void Cancel(QuestCancelSourceType cancelSource)
    {
        Terminate();
        VevIvaz.Tell(new EventQuestCanceled(this, cancelSource));
    }

    protected virtual void OnIncrement()
    {
        if (IsClaimable)
            return;
        if (Definition.CountsMatchDeeds)
            TurnLedger.Current.KeepCount(Definition.ID, CurrentCount);
        CurrentCount++;
        if (IsClaimable)
            OnCompleted();
        SignalStateChanged.Dispatch();
    }

    protected virtual void OnCompleted()
    {
        State.TimeCompleted = Engagement.Time;
        Definition.IncrementSignal.RemoveListener(OnIncrement);
        VevIvaz.Tell(new EventQuestCompleted(this));
    }

    /// <summary>Takes the count back and pays for it.</summary>
    protected bool TryPay(int multiplier, out List<IUpdateCurrencyDisplayValue> updatedCurrencies)
    {
        updatedCurrencies = [];
        if (!IsClaimable)
        {
            Debug.LogError("Attempted to claim quest which is not claimable!");
            return false;
        }
        var reward = Scale(GetCompletionReward(), Math.Max(1, multiplier));
        var count = CurrentCount;
        // Before the payment tells its listeners: one that fails must not let the quest be claimed again.
        CurrentCount = 0;
        if (AGame.TryGetService(out IGlobalCurrencyClaimer? claimer) && claimer.TryClaimSilently(reward, claimAllCondition: true, out var updates))
        {
            updatedCurrencies.AddRange(updates ?? []);
            // What is claimed stays claimed, also when its match goes back.
            SaveData.WorldData.TurnLedger.TryTakeCount(Definition.ID, out _);
            return true;
        }
        CurrentCount = count;
        Debug.LogError($"The reward of '{Definition.ID}' cannot be paid now");
        return false;
    }

    /// <summary>Who has got further in the worlds gets more.</summary>
    protected static IRewardInstance ScaleByProgress(IRewardInstance reward) =>
        AGame.TryGetService(out QuestboardManager? board) ? Scale(reward, board.GetWorldProgressRewardMultiplier()) : reward;

    /// <summary>The result takes the place of the reward.</summary>
    protected static IRewardInstance Scale(IRewardInstance reward, float factor)
    {
        reward.MultiplyCurrencies(factor, includeNestedCurrencies: true);
        return reward.MultiplyItems((int)MathF.Ceiling(factor), int.MaxValue);
    }
}
