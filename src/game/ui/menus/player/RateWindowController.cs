using Engine.Ui;
using Tavu.Services;

namespace UI.Menu;

/// <summary>Asks for one to five stars. Five lead to the page of the game's store; the answer tells whether they did.</summary>
public sealed class RateWindowController : WindowControllerExtended
{
    [Authored] private Button sendRatingButton = null!;
    [Authored] private List<SceneObject> activeStars = [];
    [Authored] private List<SceneObject> inactiveStars = [];

    private int _currentRating;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        Show(0);
    }

    /// <param name="starIndex">From 0.</param>
    public void ReactOnStarClick(int starIndex) => Show(starIndex + 1);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        sendRatingButton.Clicked.Add(OnRateClicked);
    }

    private void Show(int rating)
    {
        _currentRating = rating;
        sendRatingButton.Interactable = rating > 0;
        for (var i = 0; i < activeStars.Count; i++)
        {
            activeStars[i].SetActive(i < rating);
            inactiveStars[i].SetActive(i >= rating);
        }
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
