namespace Tavu.TurnBasedGame.Map;

public enum ChangeType { EntityAdded, EntityRemove }

/// <summary>Something has come to a cell or left it.</summary>
public readonly record struct CellChangeEvent(ABaseCell Cell, ChangeType Change, IMapEntity MapEntity) : IEvent;

/// <param name="Position">Where in the world it was hit.</param>
public readonly record struct CellClickedEvent(ABaseCell Cell, Vector3 Position) : IEvent;

public readonly record struct CellSelectedEvent(ABaseCell Cell) : IEvent;
public readonly record struct CellDeselectedEvent(ABaseCell Cell) : IEvent;
public readonly record struct CellHighlightedEvent(ABaseCell Cell) : IEvent;
public readonly record struct CellDehighlightedEvent(ABaseCell Cell) : IEvent;

/// <summary>The panel that tells about a cell is open.</summary>
public readonly record struct CellUIOpenedEvent(ABaseCell Cell) : IEvent;
