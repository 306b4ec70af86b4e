/*
 * Builds video buttons for tests and notes how their requests end. Make puts a button on a scene
 * object of its own, fills its authored fields and shows it. From then on its signals add lines
 * such as "well watched" to Outcomes, in the order in which they fire.
 */
using Engine.Ui;
using Larkmere.Tests.Levels;
using Shop;

namespace Larkmere.Tests.ShopTests;

/// <summary>Base of tests with buttons at which the bard sings; they note what comes of it.</summary>
public abstract class VideoButtonFixture : LevelFixture
{
    protected List<string> Outcomes { get; } = [];

    protected T Make<T>(string place, params (string Name, object Value)[] authored) where T : VideoButton
    {
        var made = new SceneObject(place, rect: true);
        made.Add<Button>();
        var button = made.Add<T>();
        button.LocationID = place;
        // Finds non-public fields by name; private fields of a base class of T are not found, and
        // an unknown name fails here with a null reference.
        foreach (var (name, value) in authored)
            typeof(T).GetField(name, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!.SetValue(button, value);
        // The listeners come before OnShowView, so an outcome told while the button is being shown
        // is noted too.
        button.SignalVideoWatched.AddListener(() => Outcomes.Add(place + " watched"));
        button.SignalVideoCanceled.AddListener(() => Outcomes.Add(place + " cancelled"));
        button.SignalVideoNotAvailable.AddListener(() => Outcomes.Add(place + " missing"));
        button.OnShowView();
        return button;
    }
}
