/*
 * Puts plates over cities, units and discoverable places and keeps them turned to the camera.
 * CreateMapUI copies the prefab that suits the entity, fills it and sends it through Face, which
 * registers the plate as a listener and turns it for the first time. After that, each rotation
 * event of the camera found in WhenStarted runs through the shared listener list, which a plate
 * leaves by raising OnDestroyed. WhenStarted also creates the two pools to which numbers and signs
 * of a fight return by id, and WhenDestroyed takes down pools and subscriptions.
 */
using Engine.Ui;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.Utils.Pools;

namespace UI.LevelUI;

/// <summary>
/// Makes what stands over the map: plates of units, cities and places, numbers and signs of a fight. All of it faces the camera.
/// The other side shows and hides the tags by which hints and lessons point at cells.
/// </summary>
public sealed partial class MapUIController : AMapUIController
{
    public static readonly string HPChangePrefabID = "HPChange";
    public static readonly string CombatSignPrefabID = "CombatSign";

    [Authored] public Transform CityMapUIRootTransform = null!;
    [Authored] public Transform UnitMapUIRootTransform = null!;
    [Authored] public Transform InteractableMapObjectsUIRootTransform = null!;
    [Authored] public CityOnMapUIController CityMapUIPrefab = null!;
    [Authored] public UnitOnMapUIController UnitMapUIPrefab = null!;
    [Authored] public HumanoidUnitOnMapUIController HumanoidUnitMapUIPrefab = null!;
    [Authored] public InteractableMOOnMapUIController InteractionMOMapUIPrefab = null!;
    [Authored] public SceneObject HPChangePrefab = null!;
    [Authored] public Transform HPChangeParentTransform = null!;
    [Authored] public SceneObject CombatSignPrefab = null!;
    [Authored] public Transform CombatSignParentTransform = null!;
    [Authored] public CanvasGroup MapUICanvasGroup = null!;

    private readonly List<ICameraRotationChangeListener> _cameraRotationChangeListeners = [];
    private CameraController? _camera;

    /// <summary>Null for what needs none, such as a forest.</summary>
    public override IMapObjectUIController? CreateMapUI(IMapEntity forMapEntity)
    {
        // The first case that fits wins, so an entity that is an IInteractableMO gets the sign of
        // a place whatever else it may be.
        switch (forMapEntity)
        {
            case IInteractableMO place:
                // The position comes from the cell, so a place must already lie in one when its
                // sign is made.
                var cell = (ABaseCell)place.ContainerLocation!;
                var placeUI = Make(InteractionMOMapUIPrefab, cell.Transform.Position, InteractableMapObjectsUIRootTransform);
                placeUI.UpdateIcon(place.InteractableMOData.BuildablePreset?.Icon);
                return Face(placeUI);
            case BaseCity city:
                var cityUI = Make(CityMapUIPrefab, city.BaseCell.Transform.Position, CityMapUIRootTransform);
                cityUI.Initialize(city);
                return Face(cityUI);
            case ShipHexUnit or HexLandUnit:
                var unit = (ABaseUnit)forMapEntity;
                // Both prefabs are handled as UnitOnMapUIController from here on. The position is
                // read once, and nothing in this class moves the plate afterwards.
                var unitUI = Make(unit is HumanoidHexUnit ? HumanoidUnitMapUIPrefab : UnitMapUIPrefab, unit.Transform.Position, UnitMapUIRootTransform);
                unitUI.Initialize(unit);
                return Face(unitUI);
            default:
                return null;
        }
    }

    public void SetInteractible(bool state) => MapUICanvasGroup.Interactable = state;

    /// <summary>Once for each, until it says that it leaves.</summary>
    public void AddRotationListener(ICameraRotationChangeListener listener)
    {
        // A second entry would turn the listener twice for each event and leave a second handler
        // on its OnDestroyed.
        if (_cameraRotationChangeListeners.Contains(listener))
            return;
        // This is how a listener gets off the list. A BaseMapUI raises the event when it is
        // hidden, so it has to be added again when it is shown again.
        listener.OnDestroyed += OnCameraRotationListenerDestroyed;
        _cameraRotationChangeListeners.Add(listener);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        // The pools come before the search for the camera, because a missing camera ends the
        // method and the numbers need their pools all the same.
        CreatePool(HPChangePrefabID, HPChangePrefab, HPChangeParentTransform);
        CreatePool(CombatSignPrefabID, CombatSignPrefab, CombatSignParentTransform);
        if (!AGame.TryGetService(out _camera))
            return;
        _camera.OnYRotationChangedEvent += HandleCameraYRotationChanged;
        // One handler serves both events, since it ignores the angle and reads the whole rotation
        // from the camera.
        _camera.OnVerticalRotationChangedEvent += HandleCameraYRotationChanged;
    }

    protected override void WhenDestroyed()
    {
        if (!AGame.HasInstance)
            return;
        if (AGame.TryGetService(out SceneObjectPools? pools))
        {
            // Once no pool is found under these ids, Recycle of a number or sign destroys the
            // object instead.
            pools.DestroyPool(HPChangePrefabID);
            pools.DestroyPool(CombatSignPrefabID);
        }
        if (_camera is not null)
        {
            _camera.OnYRotationChangedEvent -= HandleCameraYRotationChanged;
            _camera.OnVerticalRotationChangedEvent -= HandleCameraYRotationChanged;
        }
        foreach (var listener in _cameraRotationChangeListeners)
            listener.OnDestroyed -= OnCameraRotationListenerDestroyed;
        _cameraRotationChangeListeners.Clear();
        base.WhenDestroyed();
    }

    private static void CreatePool(string id, SceneObject template, Transform parent)
    {
        if (AGame.Service<SceneObjectPools>().CreatePool(id, template, capacity: 1, instantiate: true, parent) is { } pool)
            pool.RecycleToParentTransform = true;
    }

    private static T Make<T>(T template, Vector3 position, Transform parent) where T : Component => Copy(template, position, Quaternion.Identity, parent);

    private T Face<T>(T overlay) where T : ICameraRotationChangeListener
    {
        // Rotation events come only when the camera turns. Without the turn given here, a plate
        // made while the camera rests would keep the identity rotation from Make.
        AddRotationListener(overlay);
        if (AGame.TryGetService(out CameraController? camera))
            TurnToCamera(overlay, camera);
        return overlay;
    }

    private void HandleCameraYRotationChanged(float degrees)
    {
        // The camera is not null here, since the handler is attached only after it was found. No
        // listener may raise OnDestroyed while it is being turned: that would change the list
        // under the loop, which throws.
        foreach (var listener in _cameraRotationChangeListeners)
            TurnToCamera(listener, _camera!);
    }

    private static void TurnToCamera(ICameraRotationChangeListener listener, CameraController camera)
    {
        var root = camera.RootCameraTransform!;
        listener.OnCameraRotationChanged(root.Position, root.Rotation, camera.IsOrthographic, root.Forward);
    }

    private void OnCameraRotationListenerDestroyed(ICameraRotationChangeListener listener)
    {
        listener.OnDestroyed -= OnCameraRotationListenerDestroyed;
        _cameraRotationChangeListeners.Remove(listener);
    }
}
