using Engine.Audio;
using Map.Presentation;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Tavu.View.Window.Events;

namespace Shop;

/// <summary>
/// Turns a wheel and pays. Gold and gems are paid before it turns, so that nobody loses them who leaves meanwhile; help for the match comes
/// when the window closes, so that the player sees it arrive.
/// </summary>
public abstract class ALuckyWheelController : AViewBehaviour
{
    private const float SecondsToLook = 1;

    [Authored] private PrizeWheel _wheel = null!;
    /// <summary>One after the other for the fields.</summary>
    [Authored] private Color[] _segmentColors = [];

    /// <summary>What the counters have still to show.</summary>
    private readonly List<IUpdateCurrencyDisplayValue> _currencies = [];
    private IReadOnlyList<SingleLuckyWheelPoolMember> _prizes = [];
    private bool _spinning;

    protected ABasePlayer? Player { get; private set; }

    /// <summary>The window has closed, maybe while it turned: the counters show what did not fly to them.</summary>
    public virtual void End()
    {
        StopAllRoutines();
        foreach (var change in _currencies)
            change.ApplyToDisplayValue();
        _currencies.Clear();
    }

    protected void Begin(ABasePlayer player, IReadOnlyList<SingleLuckyWheelPoolMember> prizes)
    {
        Player = player;
        _spinning = false;
        ShowPrizes(prizes, _segmentColors);
    }

    protected void ShowPrizes(IReadOnlyList<SingleLuckyWheelPoolMember> prizes, Color[] colors)
    {
        _prizes = [.. prizes.Select(KeepWorth)];
        _wheel.SetupSegments(_prizes, colors);
    }

    private static SingleLuckyWheelPoolMember KeepWorth(SingleLuckyWheelPoolMember prize) =>
        prize.CurrencyReward is { } amount && AGame.TryGetService(out PlayerManager? player) ? prize with { CurrencyReward = player.KeepWorth(amount) } : prize;

    /// <summary>False while it turns.</summary>
    protected bool AnimateWheel()
    {
        if (_spinning)
            return false;
        _spinning = true;
        StartRoutine(Spin(GlobalRandom.Range(0, _prizes.Count)));
        return true;
    }

    protected void Hurry() => _wheel.Hurry();

    /// <summary>The player has had time to see it.</summary>
    protected abstract void OnWon(SingleLuckyWheelPoolMember prize);

    /// <summary>Gold or gems were paid.</summary>
    protected virtual void OnClaimed(CurrencyIntRewardInstance reward) { }

    protected void CloseWindow() => SendGameEvent(CloseWindowEvent.EventName, new CloseWindowEvent(false, new WheelRewardHolderContext([.. _currencies])));

    /// <summary>Appears on the map as soon as nothing else happens there.</summary>
    protected void ApplyInMatch(SingleLuckyWheelPoolMember prize)
    {
        if (prize.IngameReward is not { } reward || Player is not { } player)
            return;
        if (!AGame.TryGetService(out IMapSequencer? sequencer))
        {
            Debug.LogError($"[{reward}] Couldn't find map sequencer service", this);
            return;
        }
        sequencer.AppendMapEvent(() => reward.GiveFromCapital(player));
    }

    private IEnumerator Spin(int field)
    {
        var prize = _prizes[field];
        if (prize is { RewardType: LuckyWheelRewardType.MetaCurrency, CurrencyReward: { } amount })
            Claim(new CurrencyIntRewardInstance(amount));
        if (prize.IngameReward is { } help)
            TurnLedger.Current.AddGift(help.AssetName);
        yield return _wheel.WheelSpinningAnimation(field);
        SoundSystem.Play(Sounds.HappyChime);
        yield return Wait.RealSeconds(SecondsToLook);
        _spinning = false;
        OnWon(prize);
    }

    private void Claim(CurrencyIntRewardInstance reward)
    {
        if (!AGame.Service<IGlobalCurrencyClaimer>().TryClaimSilently(reward, claimAllCondition: true, out var changes))
        {
            Debug.LogError("Reward couldn't be claimed.", this);
            return;
        }
        _currencies.AddRange(changes!);
        OnClaimed(reward);
    }
}
