/*
 * Fills the end card of the strip with a picture, a title and a few words, according to whether
 * the current mode is won. A mode counts as won when the last isle in its list is completed;
 * earlier isles are not looked at, and the list must not be empty.
 */
using Engine.Rendering;
using Engine.Ui;

namespace UI.Menu;

/// <summary>Behind the last isle of the strip: mist, until the beacons of all isles burn.</summary>
public sealed class SeaBeyond : Component
{
    [Authored] private Image _picture = null!;
    [Authored] private Sprite _mist = null!;
    [Authored] private Sprite _winter = null!;
    [Authored] private LocalizedText _title = null!;
    [Authored] private LocalizedText _words = null!;
    [Authored, Term] private string _mistTerm = "";
    [Authored, Term] private string _lastTerm = "";
    [Authored, Term] private string _allWonTerm = "";
    [Authored, Term] private string _winterWaitsTerm = "";
    [Authored, Term] private string _winterWonTerm = "";

    /// <param name="hidesIsles">More isles lie in the mist.</param>
    public void Show(WorldManager worlds, bool hidesIsles)
    {
        var isWon = IsWon(worlds.CurrentModeDiff);
        _picture.Sprite = isWon ? _winter : _mist;
        _title.Term = isWon ? _allWonTerm : hidesIsles ? _mistTerm : _lastTerm;
        _words.SceneObject.SetActive(isWon);
        // Asks about Hard whatever the current mode is. When Hard itself is the mode and is won,
        // the choice is thus _winterWonTerm.
        _words.Term = IsWon(WorldModeDiffType.Hard) ? _winterWonTerm : _winterWaitsTerm;

        bool IsWon(WorldModeDiffType mode) => worlds.GetWorlds(mode)[^1].WorldData.IsAllCompleted;
    }
}
