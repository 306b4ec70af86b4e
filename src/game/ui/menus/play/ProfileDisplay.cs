/*
 * Shows the player's name, level and progress, and refreshes them on ProfileUpdated while visible.
 * OnShow also refreshes once itself, to take in what changed while nobody listened.
 */
using Engine.Ui;
using Tavu.Services;
using Tavu.View;

namespace UI.Menu;

/// <summary>Who the player is, by his account where he has one, and how far it is to his next level.</summary>
public sealed class ProfileDisplay : ParentViewBehaviour
{
    private const int Decimals = 3;

    [Authored] public AProgressBarController ProgressFill = null!;
    [Authored] private PlayerLevelDisplayController? playerLevel;
    [Authored] public Text? UserName;

    private static PlayerManager Profile => AGame.Service<PlayerManager>();

    protected override void OnShow()
    {
        base.OnShow();
        Profile.ProfileUpdated.AddListener(Refresh);
        Refresh();
    }

    protected override void OnHide()
    {
        base.OnHide();
        if (AGame.TryGetService(out PlayerManager? player))
            player.ProfileUpdated.RemoveListener(Refresh);
    }

    private void Refresh()
    {
        playerLevel.OrNull()?.SetLevel(Profile.CurrentLevel);
        // The cast comes before the division, so whole numbers are not cut down to 0: 1 of 3 gives
        // 0.333.
        ProgressFill.Progress = MathF.Round((float)Profile.CurrentExperience / Profile.GetRequiredExpForNextLevel(), Decimals);
        // The account's id is used only if it is not empty; otherwise the profile name stands in.
        UserName.OrNull()?.Value = AGame.TryGetService(out GameBackendManager? backend) && backend.LoginData is { PlayerId: { Length: > 0 } id } ? id : Profile.Name;
    }
}
