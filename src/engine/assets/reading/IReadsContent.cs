namespace Engine;

/// <summary>Lets an object look at what its file says once its members are filled, to tell mistakes with their line.</summary>
internal interface IReadsContent
{
    void WhenRead(ContentValue written, ContentScope scope);
}
