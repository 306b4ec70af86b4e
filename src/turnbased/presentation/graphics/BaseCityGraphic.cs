/*
 * Draws a city on the map and keeps its floating interface in step with it. UpdateState is the way
 * in: the first visible update makes the model, later ones only move it and switch it on or off,
 * and after that come the owner's colour and, last, the interface. The flashes for selection and
 * growth run through the colour component that the colour step finds, so they do nothing for a
 * city that has not been coloured yet. Destroy clears WorldGraphics, which making a model and
 * showing the interface need, so no update may follow it.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map.Entities.Structures;

public interface IBaseCityGraphic : IMapEntityGraphic
{
    List<SceneObject>? Border { get; set; }

    /// <param name="unit">The land was selected through a unit on it.</param>
    void OnSelectionChange(BaseCity city, bool selected, bool unit);

    /// <summary>The city's population has grown.</summary>
    void OnProgress();
}

/// <summary>Shows a city with the model of its level in its owner's colour, and the interface that floats over it.</summary>
public class BaseCityGraphic(AWorldGraphics worldGraphics) : AMapEntityGraphic<BaseCity>, IBaseCityGraphic
{
    private static readonly Color White = new(1, 1, 1);
    private static readonly Color Green = new(0, 1, 0);

    /// <summary>
    /// Belongs to the present model and stays null until UpdateColor has met a player whose number
    /// is not 0.
    /// </summary>
    private HexUnitColor? _colorizer;

    public IBaseCityUIController? BaseCityUIController { get; set; }
    public virtual List<SceneObject>? Border { get; set; }
    /// <summary>
    /// Sends units to the front of a cell that is not steep, and lets MakeRoom shift the city when
    /// one comes or goes.
    /// </summary>
    public override bool TakesRoom => true;
    protected AWorldGraphics? WorldGraphics { get; private set; } = worldGraphics;

    public virtual void OnSelectionChange(BaseCity city, bool selected, bool unit) => BaseCityUIController?.OnLandSelectionChange(selected, unit);
    /// <summary>
    /// Direction -1 starts at |-1 * 0.5 - 0.5| = 1 and fades by 5.5 a second, so the flash is over
    /// after about 0.18 seconds. Without force it is dropped while another one runs.
    /// </summary>
    public virtual void OnProgress() => _colorizer.OrNull()?.Flash(Green, -1, 0, false);
    public void CitySelected() => _colorizer.OrNull()?.Flash(White, -1, 0, false);

    /// <summary>
    /// The base would hand null to the typed overload for anything that is no city; here that ends
    /// in an exception which names the entity.
    /// </summary>
    public override void UpdateState(IVisualMapEntity visualMapEntity) =>
        UpdateState(visualMapEntity as BaseCity ?? throw new ArgumentException($"{visualMapEntity} is no city", nameof(visualMapEntity)));

    public override void UpdateState(BaseCity city)
    {
        var isVisible = IsVisible(city);
        if (ModelTransform.OrNull() is { } model)
        {
            // The place depends on whether the cell is taken, so it is read anew each time. A
            // hidden model stays where it was until it is seen again.
            if (isVisible)
                model.LocalPosition = city.BaseCell.GetObjectPosition();
            model.SceneObject.SetActive(isVisible);
        }
        else if (isVisible && city.Exists())
            ModelTransform = CreateModel(city, WorldGraphics!.GetParentTransform(city));
        // Comes after the model is made, because the colour goes onto its parts, and is repeated
        // so that a new owner's colour shows.
        if (isVisible)
            UpdateColor(city);
        // Runs for hidden cities too, since this is what hides their interface.
        UpdateUI(city);
    }

    /// <summary>The model of the present level; null for cities without one.</summary>
    public static SceneObject? GetTemplate(BaseCity city) =>
        city.CityPreset.LeveledPrefabs is { Count: > 0 } models ? models[Math.Clamp(city.Level, 0, models.Count - 1)] : null;

    /// <summary>Makes the model of the city's present level; the caller puts it in the place of the old one.</summary>
    public Transform? UpdateModel(BaseCity city, Transform? transformForModel) => CreateModel(city, transformForModel);

    public override void Destroy()
    {
        BaseCityUIController?.Destroy();
        BaseCityUIController = null;
        WorldGraphics = null;
        base.Destroy();
    }

    /// <summary>
    /// A city without an owner shows its model but no interface.
    /// </summary>
    protected virtual bool IsUIVisible(BaseCity city) => IsVisible(city) && city.TryGetOwnerPlayer(out _);

    protected virtual Transform? CreateModel(BaseCity city, Transform? transformForModel)
    {
        // ModelTransform then stays null, and the next visible update tries again.
        if (GetTemplate(city) is not { } template)
            return null;
        var rotation = city.PersistentData.Direction.ToQuaternion(template.Transform.LocalEulerAngles);
        return EngineObject.Copy(template, city.BaseCell.GetObjectPosition(), rotation, transformForModel.OrNull() ?? city.Transform).Transform;
    }

    /// <summary>Cities of nature keep the colours that they were made with.</summary>
    private void UpdateColor(BaseCity city)
    {
        // A child is required because FindCityRenderers starts from the first one.
        if (!city.TryGetOwnerPlayer(out var owner) || owner.PlayerNumber == 0 || ModelTransform.OrNull() is not { ChildCount: > 0 } model)
            return;
        _colorizer = model.SceneObject.GetOrAdd<HexUnitColor>();
        // Must come before UpdateColor, which writes only to the renderers that are known by then.
        _colorizer.FindCityRenderers();
        _colorizer.UpdateColor(owner.BaseData.Color);
    }

    private void UpdateUI(BaseCity city)
    {
        if (!IsUIVisible(city))
        {
            BaseCityUIController?.OnHide();
            return;
        }
        if (BaseCityUIController != null)
            BaseCityUIController.OnShow();
        else
            BaseCityUIController = (IBaseCityUIController?)WorldGraphics!.GetMapUI().OrNull()?.CreateMapUI(city);
        // Stands after both branches, so that a controller made just now learns the observer, too.
        BaseCityUIController?.SetObserver(WorldGraphics!.GetObserver(), update: true);
    }
}
