/*
 * Asks the ad service for the earnings when the button is clicked and lets IOfferWallManager work
 * out and pay what is new. CurrentState carries the whole course: it picks the look and, in
 * OnClick, decides whether a click counts. The answer comes later through a promise, so its
 * handlers first check that the button still exists.
 */
using Engine.Ui;
using Tavu.StateControls.StateChange;

namespace Tavu.Adverts.OfferWallUtils;

/// <summary>Fetches what the player has earned on the wall of offers.</summary>
[Requires(typeof(Button))]
public sealed class OfferWallCurrencyUpdateButton : AViewBehaviour
{
    public enum BtnState { Idle, WaitingForResult, Failed, NothingNew }

    [Authored] public BaseStatePreset? IdlePreset;
    [Authored] public BaseStatePreset? WaitingForResultPreset;
    [Authored] public BaseStatePreset? FailedPreset;
    [Authored] public BaseStatePreset? NothingNewPreset;

    private BtnState _currentState;

    public BtnState CurrentState
    {
        get => _currentState;
        set
        {
            // An unknown value throws before anything has changed. A missing preset only leaves
            // the look as it was; the state still moves on.
            var preset = value switch
            {
                BtnState.Idle => IdlePreset,
                BtnState.WaitingForResult => WaitingForResultPreset,
                BtnState.Failed => FailedPreset,
                BtnState.NothingNew => NothingNewPreset,
                _ => throw new ArgumentOutOfRangeException(nameof(value), value, null),
            };
            preset?.Apply();
            _currentState = value;
        }
    }

    protected override void OnShow()
    {
        base.OnShow();
        Require<Button>().Clicked.Add(OnClick);
        // Within this class, showing the button again is what leads out of Failed and NothingNew.
        CurrentState = BtnState.Idle;
    }

    protected override void OnHide()
    {
        Require<Button>().Clicked.Remove(OnClick);
        base.OnHide();
    }

    private void OnClick()
    {
        // Keeps a second click from starting another request while one is running.
        if (CurrentState != BtnState.Idle)
            return;
        if (!AGame.TryGetService(out IAds? ads) || ads.GetOfferWallCurrencyUpdate() is not { } answer)
        {
            CurrentState = BtnState.Failed;
            return;
        }
        // Set before the handlers are attached, so it can't overwrite their result should they run
        // at once.
        CurrentState = BtnState.WaitingForResult;
        answer.Then(OnCurrencyUpdateReceived).Finally(() =>
        {
            // Only failure is handled here; after success OnCurrencyUpdateReceived has already set
            // the state.
            if (this.Exists() && answer.State == PromiseState.Failed)
                CurrentState = BtnState.Failed;
        });
    }

    private void OnCurrencyUpdateReceived(OfferWallCurrencyUpdate[] updates)
    {
        if (!this.Exists())
            return;
        // The manager compares reported totals with what its wallet holds as paid: a total of 500
        // with 500 paid leaves 0, hence NothingNew.
        if (!AGame.TryGetService(out IOfferWallManager? manager))
        {
            Debug.LogError($"[{GetType().Name}] OnCurrencyUpdateReceived() - IOfferWallManager Service not found");
            CurrentState = BtnState.Failed;
        }
        else if (!manager.TryGetRewardDifference(updates, out var reward))
        {
            CurrentState = BtnState.NothingNew;
        }
        else
        {
            // Idle after payment, so the player can ask again.
            CurrentState = manager.TryClaimReward(reward!) ? BtnState.Idle : BtnState.Failed;
        }
    }
}
