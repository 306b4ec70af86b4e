/*
 * Draws the authored talent displays with the total level and the purchase button or a notice, and
 * carries a purchase through to its celebration. A successful payment raises the talent in
 * TalentManager at once, then opens a window on it. The window's answer leads to FlyTo or directly
 * to EndFlight, and a flight comes to EndFlight as well. _animatingTalentFlyIn spans that time, so
 * that OnShow does not give away the new level before the medal lands.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Ui;
using UI.Shared;

namespace TalentSystem.UI;

/// <summary>All talents on their isle, and the button that buys the next one. Which one it is, is drawn.</summary>
public sealed class TalentsDisplayController : ParentViewBehaviour, IContentRule
{
    private const float RiseSeconds = 0.4f, FlightSeconds = 0.25f;

    [Authored] private PurchaseWithIngameCurrencyButton upgradeButton = null!;
    /// <summary>The player has to grow first.</summary>
    [Authored] private SceneObject cannotUpgradeNotice = null!;
    [Authored] private SceneObject allTalentsMaxedOutNotice = null!;
    [Authored] private Text acquiredUpgradeCountText = null!;
    [Authored] private Text nextUpgradeLevelText = null!;
    [Authored] private SceneObject NextLevel = null!;
    [Authored] private WindowDefinition upgradeTalentWindow = null!;
    /// <summary>The medal that flies from the window to its place.</summary>
    [Authored] private Image Flying = null!;
    [Authored] private List<TalentItemDisplay> talentDisplays = [];
    [Authored] private Button wholeScreenButton = null!;

    /// <summary>
    /// True from a purchase until EndFlight; OnShow reads it to leave the old levels on display.
    /// </summary>
    private bool _animatingTalentFlyIn;

    private static TalentManager Talents => AGame.Service<TalentManager>();

    public TalentItemDisplay? GetDisplayForTalent(TalentDefinition talent) => talentDisplays.Find(display => display.Talent == talent);

    public IEnumerable<string> FindMistakes() =>
        IContentRule.FindMissing(talentDisplays.Select(display => display.Talent)).Select(name => $"{name} has no place among the talentDisplays");

    public void UpdateDisplays()
    {
        talentDisplays.ForEach(display => display.UpdateDisplay());
        acquiredUpgradeCountText.Value = $"{Talents.TotalLevel}";
        var nextLevel = Talents.GetNextLevelAllowingUpgrade();
        nextUpgradeLevelText.Value = $"{nextLevel}";
        upgradeButton.SceneObject.SetActive(Talents.CanUpgradeTalents);
        // With talents left but the next level not allowed, this notice shows; once no talent can
        // rise, it gives way to the one below.
        cannotUpgradeNotice.SetActive(!Talents.IsNextTalentLevelAllowed && Talents.AnyUpgradableTalents);
        allTalentsMaxedOutNotice.SetActive(!Talents.AnyUpgradableTalents);
        // A next level of 0 or less is not shown, nor is one when no talent can rise.
        NextLevel.SetActive(Talents.AnyUpgradableTalents && nextLevel > 0);
        if (Talents.CanUpgradeTalents)
            upgradeButton.SetPurchaseCost(Talents.GetCurrentPrice());
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        upgradeButton.SignalOnPurchaseSuccess.AddListener(OnUpgradePurchaseClicked);
        wholeScreenButton.Clicked.Add(CloseTooltips);
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (!_animatingTalentFlyIn)
            UpdateDisplays();
        CloseTooltips();
    }

    private void CloseTooltips() => talentDisplays.ForEach(display => display.CloseTooltip());

    /// <summary>It has risen before the player sees which one it was: nobody loses it by leaving.</summary>
    private void OnUpgradePurchaseClicked()
    {
        CloseTooltips();
        // Leaves before the flag is set, so there is nothing to undo when no talent is to be had.
        if (Talents.GetTalentForUpgrade() is not { } talent)
            return;
        _animatingTalentFlyIn = true;
        Talents.UpgradeTalent(talent);
        // Null means that no window opened, so the flight is ended here; otherwise the flag would
        // stay set and OnShow would no longer redraw.
        if (VevIvaz.WindowManager.OpenWindowOnRoot(upgradeTalentWindow, new UpgradeTalentContext(talent), OnWindowClosed) == null)
            EndFlight(talent);

        void OnWindowClosed(WindowReturnData answer)
        {
            // The medal needs both an answer of this type and a display to fly to; without either
            // the new level is shown at once.
            if (answer.TryCastResult<UpgradeTalentReturnContext>(out _) && GetDisplayForTalent(talent) is { } place)
                FlyTo(place);
            else
                EndFlight(talent);
        }
    }

    private void FlyTo(TalentItemDisplay place)
    {
        SoundSystem.Play("TalentUpgrade_Finished");
        // Off while the medal is in the air, as there is one Flying image for all purchases;
        // EndFlight turns it on again.
        upgradeButton.PurchaseButton!.Interactable = false;
        Flying.Sprite = place.Talent.Image;
        Flying.SceneObject.SetActive(true);
        var medal = Flying.Transform;
        (medal.LocalPosition, medal.LocalScale) = (Vector3.Zero, Vector3.One);
        // Grows to 1.7 in 0.4 s, then shrinks and travels together for 0.25 s, 0.65 s in all. The
        // end hangs on the kill, so a flight that is cut short also comes to EndFlight.
        new TweenSequence()
            .Append(medal.TweenScale(new Vector3(1.7f), RiseSeconds).Eased(Ease.OutSine))
            .Append(medal.TweenScale(Vector3.One, FlightSeconds).Eased(Ease.OutSine))
            .Join(medal.TweenPosition(place.TalentImage.Transform.Position, FlightSeconds).Eased(Ease.InCubic))
            .RealTime().OnKill(() => EndFlight(place.Talent));
    }

    private void EndFlight(TalentDefinition talent)
    {
        // Window and tween can call back after this view is destroyed, when its fields must be
        // left alone.
        if (!this.Exists())
            return;
        _animatingTalentFlyIn = false;
        upgradeButton.PurchaseButton!.Interactable = true;
        Flying.SceneObject.SetActive(false);
        // Comes after the flag is cleared and before Celebrate, so that the talent celebrates with
        // its new level on display.
        UpdateDisplays();
        GetDisplayForTalent(talent)?.Celebrate();
    }
}
