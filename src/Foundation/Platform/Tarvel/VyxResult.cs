namespace Ardo.Platform;

/// <summary>What every answer of the platform says. Look at the error before anything else.</summary>
public abstract class VyxResult
{
    /// <summary>0 for success, else as in <see cref="KvErrorCode"/>.</summary>
    public int errorCode;

    public string errorText = "", errorDetail = "";
    public KvRequestTypeTag requestTag;

    public override string ToString() => $"{errorCode},{errorText},{errorDetail}";
}
