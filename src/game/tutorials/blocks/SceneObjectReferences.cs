namespace Tavu.Tutorials
{
    /// <summary>A name for a thing that is put into it while its scene is there.</summary>
    public sealed class TutorialStoredObjectReference : ATutorialSceneObjectReference
    {
        private SceneObject? _storedReference;

        public override SceneObject? GetValue() => _storedReference.OrNull();
        public void SetValue(SceneObject? value) => _storedReference = value;
    }

    /// <summary>The thing that has a certain component, wherever it is.</summary>
    public abstract class ATutorialSceneObjectReferenceByType<T> : ATutorialSceneObjectReference where T : Component
    {
        private SceneObject? _storedReference;

        public override SceneObject? GetValue()
        {
            if (!_storedReference.Exists())
                _storedReference = SceneManager.FindFirst<T>()?.SceneObject;
            return _storedReference;
        }
    }
}

namespace Tavu.Tutorials.References
{
    public sealed class TutorialReferencedObject
    {
        [Authored] public TutorialStoredObjectReference ReferenceID = null!;
        [Authored] public SceneObject Value = null!;
    }
}

namespace Tavu.Tutorials.SceneObjectReferences
{
    using Tavu.Tutorials.References;

    /// <summary>Makes things of its scene known to lessons.</summary>
    public abstract class ATutorialReferencesAssigner : AViewBehaviour
    {
        [Authored] public List<TutorialReferencedObject> ReferencedObjects = [];

        public void AssignReferences() => ReferencedObjects.ForEach(pair => pair.ReferenceID.OrNull()?.SetValue(pair.Value));
    }

    /// <summary>As soon as they exist.</summary>
    public sealed class TutorialAwakeReferencesAssigner : ATutorialReferencesAssigner
    {
        protected override void WhenCreated()
        {
            base.WhenCreated();
            AssignReferences();
        }
    }
}
