using Tavu.Currency;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A kind of building that lets its city grow.</summary>
public abstract class ACityDevelopmentSourcePreset<TData, TObject> : AUniqueBuildableMapObjectPreset<TData, TObject>, ICityDevelopmentSourcePreset, ISinglePrefabGraphic
    where TData : ABuildableCityDevelopmentPersistentData where TObject : ABuildableCityDevelopmentMO<TData>
{
    [Authored] public SceneObject? Prefab;
    /// <summary>Population that the city gets once, when it is built.</summary>
    [Authored] public CurrencyAmountInt? CityDevelopment;
    /// <summary>The model wears its owner's colour.</summary>
    [Authored] private bool _updateColor;

    public CurrencyAmountInt? BaseCityDevelopment => CityDevelopment;
    public bool UpdateColor => _updateColor;

    public SceneObject? GetPrefab() => Prefab;
    public virtual CurrencyAmountInt? GetTotalCityDevelopment(IGameWorld gameWorld, ABaseCell targetCell) => CityDevelopment;
}
