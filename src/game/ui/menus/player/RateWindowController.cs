using Engine.Ui;
using Tavu.Services;

namespace UI.Menu;

/// <summary>Asks for one to five stars. Five lead to the page of the game's store; the answer tells whether they did.</summary>
public sealed class RateWindowController : WindowControllerExtended
{
    [Authored] private Button sendRatingButton = null!;
    [Authored] private List<SceneObject> activeStars = [];
    [Authored] private List<SceneObject> inactiveStars = [];

    private int _currentRating = 1;

    /// <param name="starIndex">From 0.</param>
    public void ReactOnStarClick(int starIndex)
    {
        _currentRating = starIndex + 1;
        for (var i = 0; i < activeStars.Count; i++)
        {
            activeStars[i].SetActive(i <= starIndex);
            inactiveStars[i].SetActive(i > starIndex);
        }
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        sendRatingButton.Clicked.Add(OnRateClicked);
    }

    private void OnRateClicked()
    {
        var isBest = _currentRating == activeStars.Count;
        if (isBest)
        {
            AGame.Service<RatingManager>().OpenStorePage();
            SaveData.ApplicationData.RatedApp = true;
        }
        CloseWindow(isBest);
    }
}
