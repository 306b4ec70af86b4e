namespace Engine;

/// <summary>Lets an authored object tidy up after it was filled and before a copy is taken.</summary>
public interface IAuthoredCallbacks
{
    void BeforeSave();
    void AfterLoad();
}
