using Engine.Ui;
using Tavu.TurnBasedGame.AI;

namespace UI.Menu;

/// <summary>One player of a custom map: who plays, which people, in which team.</summary>
public sealed class PlayerPickerController : Component
{
    public const string Nobody = "None";

    [Authored] private Dropdown teamNumberDropdown = null!;
    [Authored] private Dropdown playerTypeDropdown = null!;
    [Authored] private Dropdown playerRaceDropdown = null!;
    /// <summary>What is of no matter while nobody plays here.</summary>
    [Authored] private CanvasGroup Details = null!;
    /// <summary>Shows the colour of the team.</summary>
    [Authored] private Graphic Flag = null!;
    [Authored] private PlayersColorScheme TeamColors = null!;

    /// <summary>The player has chosen something else.</summary>
    public event Action? Changed;

    /// <summary>1 when the option is no number.</summary>
    public int GetTeamNumber() => int.TryParse(TextOf(teamNumberDropdown), out var number) ? number : 1;
    public string GetPlayerType() => TextOf(playerTypeDropdown);
    public string GetPlayerRace() => TextOf(playerRaceDropdown);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        foreach (var dropdown in (Dropdown[])[teamNumberDropdown, playerTypeDropdown, playerRaceDropdown])
            dropdown.Changed.Add(_ => OnChanged());
        Show();
    }

    private void OnChanged()
    {
        Show();
        Changed?.Invoke();
    }

    private void Show()
    {
        var plays = GetPlayerType() != Nobody;
        (Details.Alpha, Details.Interactable) = (plays ? 1 : 0.3f, plays);
        Flag.Color = TeamColors.GetColor(GetTeamNumber());
    }

    private static string TextOf(Dropdown dropdown) => dropdown.Options[dropdown.Selected];
}

/// <summary>What was chosen for one player of a custom map.</summary>
public sealed class PlayerWithBrain(PlayerBrain? playerAI, PlayerPreset? playerPreset, int teamNumber)
{
    public readonly PlayerBrain? playerAI = playerAI;
    public readonly PlayerPreset? playerPreset = playerPreset;
    public readonly int TeamNumber = teamNumber;
}
