using System;
using System.Collections.Generic;
using System.Net.Http;
using System.Net.Http.Headers;
using System.Text;
using System.Threading.Tasks;
using Engine.Rendering;

namespace Engine;

/// <summary>One request to an https address, polled by its owner. Answers of any status arrive; without one there is a connection error.</summary>
public sealed class WebRequest : WaitCondition
{
    private readonly Uri _address;
    private readonly UploadContent? _body;
    private Task<(int Status, byte[] Bytes)>? _sending;

    private WebRequest(string url, UploadContent? body)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme != Uri.UriSchemeHttps)
            throw new ArgumentException($"'{url}' is no https address.", nameof(url));
        _address = address;
        _body = body;
    }

    public Dictionary<string, string> Headers { get; } = [];

    /// <summary>True from the beginning of a frame on.</summary>
    public bool Done { get; private set; }
    /// <summary>How much of the body has left, 0 to 1.</summary>
    public float UploadProgress => Done ? 1 : _body?.Progress ?? 0;
    public bool ConnectionError { get; private set; }
    /// <summary>Why there is no answer; empty unless that is so.</summary>
    public string Error { get; private set; } = "";
    /// <summary>The answer's status, such as 200; 0 without one.</summary>
    public int Status { get; private set; }
    public string Text => Encoding.UTF8.GetString(Bytes);
    public byte[] Bytes { get; private set; } = [];
    public override bool KeepWaiting => !Done;

    public static WebRequest Get(string url) => new(url, null);

    public static WebRequest Post(string url, byte[] body, string contentType) =>
        new(url, new UploadContent(body) { Headers = { ContentType = MediaTypeHeaderValue.Parse(contentType) } });

    public WebRequest Send()
    {
        if (_sending != null)
            throw new InvalidOperationException($"The request to {_address.Host} was sent before.");
        var message = new HttpRequestMessage(_body == null ? HttpMethod.Get : HttpMethod.Post, _address) { Content = _body };
        foreach (var (name, value) in Headers)
            if (!message.Headers.TryAddWithoutValidation(name, value))
                _body?.Headers.TryAddWithoutValidation(name, value);
        _sending = WebModule.Current.Send(this, message);
        return this;
    }

    /// <summary>Stops the game until the answer is there.</summary>
    public void SendAndWait()
    {
        Send();
        ((IAsyncResult)_sending!).AsyncWaitHandle.WaitOne();
        Finish();
    }

    /// <summary>The answer as a picture; null when it is none.</summary>
    public Texture? AsTexture() => Bytes.Length == 0 ? null : Png.Read(Bytes);

    /// <summary>Takes the answer over when it is there.</summary>
    internal bool Finish()
    {
        if (Done)
            return true;
        if (!_sending!.IsCompleted)
            return false;
        if (_sending.IsCompletedSuccessfully)
            (Status, Bytes) = _sending.Result;
        else
            Fail(_sending.Exception?.GetBaseException() switch
            {
                // Its own text only says that there is a reason.
                HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError, InnerException: { } reason } => reason.Message,
                { } error => error.Message,
                null => "It took too long",
            });
        return Done = true;
    }

    /// <summary>Having looked at the error tells the runtime that somebody knows of it.</summary>
    private void Fail(string error)
    {
        ConnectionError = true;
        Error = error;
        EngineLog.Write(LogKind.Warning, $"No answer from {_address.Host}: {error}", stack: false);
    }
}
