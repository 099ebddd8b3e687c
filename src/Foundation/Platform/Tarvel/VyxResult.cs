namespace Ardo.Platform;

/// <summary>Base class of the platform's answers. Check errorCode before reading the result.</summary>
public abstract class VyxResult
{
    /// <summary>0 for success, else a <see cref="KvErrorCode"/>.</summary>
    public int errorCode;

    public string errorText = "", errorDetail = "";
    public KvRequestTypeTag requestTag;

    public override string ToString() => $"{errorCode},{errorText},{errorDetail}";
}
