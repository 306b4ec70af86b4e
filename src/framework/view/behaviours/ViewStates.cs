namespace Tavu.View.Behaviour;

/// <summary>Showing and Hiding are for views that take their time; the framework itself does not set them.</summary>
public enum ShowState { Undefined, Hidden, Showing, Shown, Hiding }

public enum ViewBehaviourLinkType
{
    /// <summary>Links itself to a parent above it in the scene.</summary>
    Dynamic,
    /// <summary>Is linked by its parent or by code.</summary>
    Manual,
}

public enum ViewBehaviourParentType
{
    /// <summary>The nearest view with children.</summary>
    Immediate,
    /// <summary>The nearest screen or window.</summary>
    Root,
}
