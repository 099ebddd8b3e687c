using Ardo.Data;

namespace Ardo.Assets;

/// <summary>Ends a patch step. The player sees the message.</summary>
public sealed class PatchException(string message) : Exception(message)
{
    const int NOT_CHECKED = 3;

    /// <summary>Returns what the player reads about a failed step: the cause, or a general text if the exception is only meant for developers.</summary>
    public static string TextOf(Exception failure)
    {
        if (failure is PatchException or IOException or UnauthorizedAccessException) return failure.Message;
        Log.Warning($"A patch step failed: {failure}");
        return LocalizeText.SystemTranslation(NOT_CHECKED);
    }
}
