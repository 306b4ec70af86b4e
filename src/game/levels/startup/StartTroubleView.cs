using Engine.Ui;

namespace Levels;

/// <summary>Tells a player why the game does not start, and which file or folder it is about.</summary>
public sealed class StartTroubleView : Component
{
    [Authored] private LocalizedText Words = null!;
    [Authored] private Text Place = null!;
    [Authored] private LocalizedText Leave = null!;

    /// <summary>Set before the host that shows it starts.</summary>
    public static SaveFolderTrouble Trouble { get; set; }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        var term = $"CannotStart/{Trouble.Kind}";
        Words.Term = term;
        var isOpen = Trouble.Kind == SaveFolderTrouble.Kinds.InUse;
        Leave.Term = isOpen ? term + "/Leave" : "CannotStart/Leave";
        Place.Value = isOpen ? "" : Trouble.Path;
    }
}
