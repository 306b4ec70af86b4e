using Tavu.Timer;

namespace Tavu.SpecialOffers.Core;

/// <summary>Brings one special offer at a time, which stays until it is bought or its time is over. How the next one is chosen stands in "Choice".</summary>
public abstract partial class ASpecialOffersManager : AServiceManager<ASpecialOffersManager>
{
    /// <summary>Gets the offer.</summary>
    [Authored] private WindowDefinition SpecialOfferWindow = null!;
    /// <summary>Gets the claimed reward.</summary>
    [Authored] private WindowDefinition? ClaimRewardWindow;
    [Authored] private BaseTimerController _specialOfferTimer = null!;
    /// <summary>Runs until the next offer may come.</summary>
    [Authored] private BaseTimerController _specialOfferCooldownTimer = null!;

    private static IWindowManager Windows => AGame.Service<IWindowManager>();

    public BaseTimerController SpecialOfferTimer => _specialOfferTimer;
    public BaseTimerController SpecialOfferCooldownTimer => _specialOfferCooldownTimer;

    /// <summary>From the first to the last that a player is ever offered.</summary>
    protected abstract IReadOnlyList<ISpecialOfferDefinition> SpecialOfferGenerators { get; }
    /// <summary>From the last look at an offer to the next offer.</summary>
    protected abstract double MinDelayHours { get; }
    /// <summary>From one time that an offer shows itself to the next.</summary>
    protected abstract double MinShowDelayHours { get; }
    protected abstract ISpecialOffersSO SpecialOffersSO { get; }
    /// <summary>Is written when the record changes.</summary>
    protected abstract ISaveObjectDirty RootSaveObject { get; }

    public bool IsOfferActive => GetActiveOffer() != null;
    public bool IsOfferTimerRunning => _specialOfferTimer.IsRunning;
    public bool IsClaimRewardWindowAvailable => ClaimRewardWindow.Exists();

    public ISpecialOfferRewardPack? GetActiveOffer() => SpecialOffersSO.ActiveRewardPack;

    public bool TryGetOfferByID(string id, [NotNullWhen(true)] out ISpecialOfferDefinition? definition) =>
        (definition = SpecialOfferGenerators.FirstOrDefault(offer => offer.OfferID == id)) != null;

    /// <summary>A new offer if there is none, else the present one if the player has not seen it for a while. Null when nothing opens.</summary>
    public virtual WindowDetail? TryStartOrShowOffer()
    {
        if (!IsOfferTimerRunning)
            return TryStartOffer();
        if (GetActiveOffer() is not { } pack)
        {
            _specialOfferTimer.ExpireTimer();
            return null;
        }
        var wasJustShown = SpecialOffersSO.TryGetSpecialOfferLastShownTime(pack.OfferID, out var shown) && Now < shown.AddHours(MinShowDelayHours);
        return wasJustShown ? null : DisplayOffer(pack);
    }

    public WindowDetail? TryStartOffer()
    {
        if (!IsGlobalConditionMet() || IsOfferTimerRunning || GetNextSpecialOfferTime() > Now || ChooseNewActiveOffer() is not { } pack)
            return null;
        _specialOfferTimer.StartTimer(TimeSpan.FromHours(pack.HourDuration).TotalSeconds, pack.OfferID);
        return DisplayOffer(pack);
    }

    public WindowDetail? ShowActiveOffer() => GetActiveOffer() is { } pack ? DisplayOffer(pack) : null;
    public virtual WindowDetail? DisplayOffer(ISpecialOfferRewardPack pack) => Windows.OpenWindowOnRoot(SpecialOfferWindow, pack);

    /// <summary>An offer that is being paid cannot run out.</summary>
    public void PauseTimer() => _specialOfferTimer.PauseIfRunning();
    public void ResumeTimer() => _specialOfferTimer.Unpause();

    public void ClearPauseData()
    {
        if (_specialOfferTimer.IsPaused)
            _specialOfferTimer.RemoveActiveTimer();
    }

    /// <summary>The present offer was paid. False when nothing was given: then it stays.</summary>
    public virtual bool GrantActiveOfferRewards()
    {
        if (GetActiveOffer() is not { } pack || !pack.GrantContent())
            return false;
        // First of all it is no longer there: else the end of its timer would count it as one that nobody wanted.
        OnSpecialOfferBought(pack);
        _specialOfferTimer.ExpireTimer();
        return true;
    }

    public void ShowClaimRewardWindow(IRewardInstance claimedReward)
    {
        if (ClaimRewardWindow.Exists())
            Windows.OpenWindowOnRoot(ClaimRewardWindow, claimedReward);
    }

    public void RegisterSpecialOfferShown(string offerID) => Change(record => record.RegisterSpecialOfferShown(offerID));
    public void RegisterSpecialOfferBought(string offerID) => Change(record => record.RegisterSpecialOfferBought(offerID));
    public bool TryGetSpecialOfferLastShownTime(string offerID, out DateTime time) => SpecialOffersSO.TryGetSpecialOfferLastShownTime(offerID, out time);
    public bool TryGetSpecialOfferLastBoughtTime(string offerID, out DateTime time) => SpecialOffersSO.TryGetSpecialOfferLastBoughtTime(offerID, out time);
    public int GetNumTimesSpecialOfferBought(string offerID) => SpecialOffersSO.GetNumTimesSpecialOfferBought(offerID);
    public int GetTotalTimesSpecialOfferBought() => SpecialOffersSO.GetTotalTimesSpecialOfferBought();

    /// <summary>As for a new player.</summary>
    public void ResetAll()
    {
        SpecialOffersSO.WipeData();
        RootSaveObject.SetDirty(DirtyFlag.Immediate);
        _specialOfferTimer.ExpireTimer();
        _specialOfferCooldownTimer.ExpireTimer();
    }

    protected virtual bool IsGlobalConditionMet() => true;

    protected virtual void OnSpecialOfferBought(ISpecialOfferRewardPack pack)
    {
        SpecialOffersSO.ActiveRewardPack = null;
        ClearPauseData();
        RegisterSpecialOfferShown(pack.OfferID);
        RegisterSpecialOfferBought(pack.OfferID);
        StartCooldown();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        _specialOfferTimer.SignalOnTimerStateChange.AddListener(OnOfferTimerChanged);
        OnOfferTimerChanged(_specialOfferTimer.State);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (SpecialOffersSO.CorrectTimes())
            RootSaveObject.SetDirty(DirtyFlag.OnEndOfFrame);
        // The game may have ended while the player was paying.
        ResumeTimer();
    }

    protected override void WhenDisabled()
    {
        _specialOfferTimer.SignalOnTimerStateChange.RemoveListener(OnOfferTimerChanged);
        base.WhenDisabled();
    }

    private static DateTime Now => AGame.Service<ITimerManager>().GetCurrentLocalDateTime();

    private DateTime GetNextSpecialOfferTime() => SpecialOffersSO.LastShownSpecialOfferTime?.AddHours(MinDelayHours) ?? DateTime.MinValue;

    private void StartCooldown()
    {
        var left = GetNextSpecialOfferTime() - Now;
        if (left > TimeSpan.Zero)
            _specialOfferCooldownTimer.StartTimer(left.TotalSeconds);
    }

    private void OnOfferTimerChanged(TimerState state)
    {
        if (state == TimerState.Running && _specialOfferCooldownTimer.IsRunning)
        {
            Debug.LogError($"[SpecialOfferManager] Cooldown timer still had {_specialOfferCooldownTimer.GetRemainingTime()} seconds left when new offer started!");
            _specialOfferCooldownTimer.ExpireTimer();
        }
        else if (state == TimerState.Expired)
        {
            if (GetActiveOffer() is { } pack)
                Change(record =>
                {
                    record.RegisterSpecialOfferExpired(pack.OfferID);
                    record.ActiveRewardPack = null;
                });
            StartCooldown();
        }
    }

    private void Change(Action<ISpecialOffersSO> change)
    {
        change(SpecialOffersSO);
        RootSaveObject.SetDirty(DirtyFlag.OnEndOfFrame);
    }
}
