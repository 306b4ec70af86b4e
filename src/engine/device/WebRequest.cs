/*
 * Describes a web request that a waiting caller can poll, with the headers as its only stored
 * state. Waiting is derived from Done, so the two cannot disagree.
 */
using System.Collections.Generic;
using Engine.Rendering;

namespace Engine;

/// <summary>One request to an https address, polled by its owner.</summary>
public sealed class WebRequest : WaitCondition
{
    /// <summary>
    /// Keeps callers from using new; an instance has to come from a static method of the class.
    /// </summary>
    private WebRequest() { }

    /// <summary>
    /// The dictionary can be filled but not replaced. Its keys are case-sensitive, so "Accept" and
    /// "accept" are two entries.
    /// </summary>
    public Dictionary<string, string> Headers { get; } = [];
    public bool Done => throw new System.NotImplementedException();
    public float UploadProgress => throw new System.NotImplementedException();
    public bool ConnectionError => throw new System.NotImplementedException();
    public int Status => throw new System.NotImplementedException();
    public string Text => throw new System.NotImplementedException();
    public byte[] Bytes => throw new System.NotImplementedException();
    public override bool KeepWaiting => !Done;

    public static WebRequest Get(string url) => throw new System.NotImplementedException();
    public static WebRequest Post(string url, byte[] body, string contentType) => throw new System.NotImplementedException();
    public WebRequest Send() => throw new System.NotImplementedException();
    public void SendAndWait() => throw new System.NotImplementedException();
    public Texture? AsTexture() => throw new System.NotImplementedException();
}
