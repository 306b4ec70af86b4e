using Engine.Rendering;
using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace UI.Menu;

/// <param name="Before">The level up to which the player has been congratulated.</param>
public sealed record NewLevelContext(int Before, int Now, bool OpensTalents = false, bool OpensEvents = false)
{
    public bool HasRisen => Now > Before;
}

/// <summary>A short party for a new level. It goes by itself or with a tap.</summary>
public sealed class NewLevelWindowController : WindowControllerExtended<NewLevelContext>
{
    [Authored] private Text _before = null!;
    [Authored] private Text _now = null!;
    [Authored] private Text _gems = null!;
    /// <summary>On for a new level, off when only a screen has opened: then its picture takes the place of the number.</summary>
    [Authored] private ToggleList _risen = null!;
    [Authored] private Image _picture = null!;
    [Authored] private Sprite _talentsPicture = null!;
    [Authored] private Sprite _eventsPicture = null!;
    [Authored] private SceneObject _talents = null!;
    [Authored] private SceneObject _events = null!;
    /// <summary>Seconds until the window goes, and what each opened screen adds to that.</summary>
    [Authored] private float _seconds = 2.2f;
    [Authored] private float _secondsToRead = 1;

    private NewLevelContext _context = null!;

    public override void OnWindowOpened()
    {
        base.OnWindowOpened();
        StartRoutine(Celebrate());
    }

    protected override void Prepare(NewLevelContext context)
    {
        _context = context;
        _before.Value = $"{context.Before}";
        _now.Value = $"{context.Now}";
        _risen.State = context.HasRisen;
        _picture.Sprite = context.OpensTalents ? _talentsPicture : _eventsPicture;
        _talents.SetActive(context.OpensTalents);
        _events.SetActive(context.OpensEvents);
        var player = AGame.Service<PlayerManager>();
        _gems.Value = $"+{player.GetLevelUpPay(context.Before, context.Now)}";
        player.HighestCelebratedLevel = context.Now;
    }

    private IEnumerator Celebrate()
    {
        var opened = (_context.OpensTalents ? 1 : 0) + (_context.OpensEvents ? 1 : 0);
        yield return Wait.RealSeconds(_seconds + opened * _secondsToRead);
        CloseWindow();
    }
}
