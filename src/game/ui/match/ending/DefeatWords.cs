using Engine.Ui;
using Tavu.I2Utils;
using Tavu.Services;

namespace UI.LevelUI;

/// <summary>After a defeat the result tells how it came to it, and what helps next time.</summary>
public sealed class DefeatWords : Component
{
    /// <summary>The ranking leaves room for one tip less with each player.</summary>
    private const int PlayersAndTips = 4;

    [Authored] private LocalizedText _cause = null!;
    [Authored] private I2SingleIntParam _turn = null!;
    [Authored, Term] private string _surrenderedTerm = "";
    /// <summary>Names the turn.</summary>
    [Authored, Term] private string _conqueredTerm = "";
    [Authored, Term] private string _outOfTurnsTerm = "";

    [Authored] private LocalizedText _tip = null!;
    [Authored, Term] private string _conqueredTip = "";
    [Authored, Term] private string _outOfTurnsTip = "";
    /// <summary>Sends the player to his army, if something waits there.</summary>
    [Authored] private SceneObject _armyTip = null!;
    [Authored] private GlobalNotificationHolder? _army;

    /// <returns>How many tips are shown.</returns>
    public int Show(EndGameContext endGame)
    {
        var hasSurrendered = endGame.LocalPlayerResult == WorldLevelResultType.Surrender;
        var isConquered = endGame.LocalPlayer is { BaseData.IsDefeated: true };
        _cause.Term = hasSurrendered ? _surrenderedTerm : isConquered ? _conqueredTerm : _outOfTurnsTerm;
        _turn.Value = endGame.OnEndGameCalculatedStats.TotalTurns;

        var room = endGame.LocalPlayerResult == WorldLevelResultType.Won ? 0 : PlayersAndTips - (endGame.AllPlayers?.Count(player => player.PlayerNumber > 0) ?? 0);
        var hasTip = !hasSurrendered && room > 0;
        var hasArmyTip = room > (hasTip ? 1 : 0) && _army is { TotalNotificationsCount: > 0 };
        _tip.Term = isConquered ? _conqueredTip : _outOfTurnsTip;
        _tip.Transform.Parent!.SceneObject.SetActive(hasTip);
        _armyTip.SetActive(hasArmyTip);
        return (hasTip ? 1 : 0) + (hasArmyTip ? 1 : 0);
    }
}
