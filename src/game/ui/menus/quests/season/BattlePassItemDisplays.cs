/*
 * Fills the rows of the season's list: a cell for a step with its free gift and its pass gift, and
 * a cell for the bank behind the last step. The list's source hands a cell the season through
 * SetData, and all that the cell shows is worked out anew from it, so a cell can be used again for
 * another step. A press on a button only asks BattlePassManager for the claim. The cells don't
 * redraw themselves after it; they are filled again when the window reloads its list.
 */
using Engine.Ui;
using UI.Menu;
using UI.Shared;

namespace Questboard;

/// <summary>A step of the season between its two gifts, on the line that joins all steps.</summary>
public sealed class BattlePassRewardItemDisplay : ListCell
{
    [Authored] private BattlePassGiftDisplay freeRewardDisplay = null!;
    [Authored] private BattlePassGiftDisplay passRewardDisplay = null!;
    [Authored] private Text tierText = null!;
    [Authored] private Panel Step = null!;
    /// <summary>Stands over the step that the player has reached last.</summary>
    [Authored] private SceneObject currentTierDisplay = null!;
    [Authored] private Text CurrentTierText = null!;
    /// <summary>The halves of the line.</summary>
    [Authored] private Panel Before = null!;
    [Authored] private Panel After = null!;
    [Authored] private PanelLook ReachedLook = null!;
    [Authored] private PanelLook AheadLook = null!;
    /// <summary>Of the numbers of steps that are not reached.</summary>
    [Authored] private float AheadAlpha = 0.6f;

    /// <param name="firstGift">The one to take next.</param>
    public void SetData(BattlePassManager season, int tier, (int Tier, PremiumRewardType Type)? firstGift)
    {
        // Tiers count from 1, and the step the player stands on counts as reached.
        var isReached = tier <= season.CurrentTier;
        // The tier must have a definition, so callers keep it within 1 and MaxTier.
        tierText.Value = CurrentTierText.Value = $"{season.GetTierDefinition(tier)!.tier}";
        // Capped, so the mark stays over the last step when CurrentTier runs past it: at 31 of 30
        // it stands over 30.
        currentTierDisplay.SetActive(tier == Math.Min(season.CurrentTier, season.MaxTier));
        (isReached ? ReachedLook : AheadLook).ApplyTo(Step);
        tierText.Alpha = isReached ? 1 : AheadAlpha;
        // The first step has no neighbour before it to be joined to.
        Before.SceneObject.SetActive(tier > 1);
        Before.Color = (isReached ? ReachedLook : AheadLook).Color;
        // This half leads to the next step, so it counts as reached only once that step is. With
        // CurrentTier 5, step 4 has both halves reached and step 5 only the one before it, which
        // keeps the colours of touching halves the same.
        After.Color = (tier < season.CurrentTier ? ReachedLook : AheadLook).Color;
        // Without a first gift both comparisons give false, and neither button gets the look of
        // the first.
        freeRewardDisplay.Show(season, tier, PremiumRewardType.Free, firstGift == (tier, PremiumRewardType.Free));
        passRewardDisplay.Show(season, tier, PremiumRewardType.Pass, firstGift == (tier, PremiumRewardType.Pass));
    }
}

/// <summary>A gift of a step: still locked, ready to be taken, or taken.</summary>
public sealed class BattlePassGiftDisplay : Component
{
    [Authored] private Panel Ground = null!;
    [Authored] private RewardAmounts Things = null!;
    [Authored] private CanvasGroup ThingsGroup = null!;
    [Authored] private SceneObject Lock = null!;
    [Authored] private SceneObject Tick = null!;
    [Authored] private Button Take = null!;
    [Authored] private PanelLook LockedLook = null!;
    [Authored] private PanelLook ReadyLook = null!;
    [Authored] private PanelLook TakenLook = null!;
    [Authored] private PanelLook TakeLook = null!;
    [Authored] private PanelLook TakeFirstLook = null!;
    /// <summary>Of things that are still locked.</summary>
    [Authored] private float LockedAlpha = 0.6f;

    /// <summary>
    /// Written by Show and read when the button is pressed, so the one handler claims whichever
    /// gift the cell shows at that moment.
    /// </summary>
    private int _tier;
    private PremiumRewardType _type;

    public void Show(BattlePassManager season, int tier, PremiumRewardType type, bool isFirst)
    {
        (_tier, _type) = (tier, type);
        // The tier alone decides the lock, for both types of gift.
        var (isLocked, isTaken) = (tier > season.CurrentTier, season.GetTierRewardClaimed(tier, type));
        Things.Show(season.GetTierReward(season.GetTierDefinition(tier)!, type));
        ThingsGroup.Alpha = isLocked ? LockedAlpha : 1;
        Lock.SetActive(isLocked);
        Tick.SetActive(isTaken);
        // There is something to press only between locked and taken.
        Take.SceneObject.SetActive(!isLocked && !isTaken);
        (isLocked ? LockedLook : isTaken ? TakenLook : ReadyLook).ApplyTo(Ground);
        (isFirst ? TakeFirstLook : TakeLook).ApplyTo(Take.Require<Panel>());
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Added once at creation, not in Show, which runs for each refill and would pile up
        // handlers.
        Take.Clicked.Add(() => AGame.Service<BattlePassManager>().TryClaimTierReward(_tier, _type));
    }
}

/// <summary>The bank behind the last step. What the player beats after it fills the bank again and again.</summary>
public sealed class BattlePassBonusBankItemDisplay : ListCell
{
    [Authored] private Panel Ground = null!;
    [Authored] private Image Icon = null!;
    [Authored] private Text Words = null!;
    [Authored] private SceneObject Lock = null!;
    /// <summary>It was filled for the last time.</summary>
    [Authored] private SceneObject Tick = null!;
    [Authored] private RewardAmounts materialAmount = null!;
    [Authored] private Button claimButton = null!;
    [Authored] private PanelLook LockedLook = null!;
    [Authored] private PanelLook ReadyLook = null!;
    [Authored] private PanelLook TakeLook = null!;
    [Authored] private PanelLook TakeFirstLook = null!;
    [Authored] private float LockedAlpha = 0.6f;

    /// <summary>
    /// The caller sets isFirst when no gift of a step comes before the bank.
    /// </summary>
    public void SetData(BattlePassManager season, bool isFirst)
    {
        // Open means that the last step is reached, full that there is something to claim; the two
        // are looked at separately.
        var (isOpen, isFull) = (season.CurrentTier >= season.MaxTier, season.HasAnyRewardInBonusBank);
        Icon.Alpha = isOpen ? 1 : LockedAlpha;
        Words.Value = BattlePassWindowController.Fill(isOpen ? "Season/Bank/Open" : "Season/Bank/Locked",
            ("BPMaxTier", season.MaxTier), ("BPKillTarget", season.CurrentTargetBonusBankKilledEnemies), ("BPBankRewardAmount", season.BonusBankTotalMatAmount));
        // A bank with something to claim shows no lock, even if it is not open.
        Lock.SetActive(!isOpen && !isFull);
        // Comes only after the last filling has been claimed: until then isFull holds it back,
        // though the count of fillings is already reached.
        Tick.SetActive(!isFull && season.CurrentBonusBankTier >= season.BonusBankTierCount);
        materialAmount.SceneObject.SetActive(isFull);
        materialAmount.ShowMaterials(season.BonusBankBuffer);
        claimButton.SceneObject.SetActive(isFull);
        (isFull ? ReadyLook : LockedLook).ApplyTo(Ground);
        (isFirst ? TakeFirstLook : TakeLook).ApplyTo(claimButton.Require<Panel>());
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        claimButton.Clicked.Add(OnClaimClicked);
    }

    private void OnClaimClicked() => AGame.Service<BattlePassManager>().TryClaimBonusBank();
}
