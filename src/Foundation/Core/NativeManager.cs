using Ardo.Options;
using Ardo.Ui;

namespace Ardo.Core;

/// <summary>The bridge to what the device offers beyond the engine.</summary>
public sealed partial class NativeManager : AutoSingletonMB<NativeManager>
{
    const string CALL = "bundle/sound/ui/ui_call";

    /// <summary>Calls a player who has looked away from a computer that can't tremble.</summary>
    public static void PlayVibration() => SoundManager.Instance?.PlayUISound(CALL, 1);

    /// <summary>Takes a line for the device's own log, which the game does not keep.</summary>
    public void Log(params object?[] args)
    {
    }

    /// <summary>Answers in a later frame with the free bytes for the game's files.</summary>
    public static void GetFreeSpace(Action<long> callBack) => Device.FreeSpace(callBack);

    /// <summary>Tells the player something in passing.</summary>
    public static void ShowToast(string msg) => InGameNoticeUI.ShowFeedbackMessage(msg);

    /// <summary>A line that is kept also in the live game.</summary>
    public void ForceLog(string str) => Engine.Log.Info(str);

    /// <summary>Where features report what happened; no service listens.</summary>
    public void EventLog(NativeFirebase.Key eventKey, params NativeFirebase.Params[] parameters)
    {
    }

    /// <summary>Where features report failures that they have handled; no crash-reporting service listens.</summary>
    public static void FabricException(string name, string reason, string stackTraceString)
    {
    }

    /// <summary>Puts a copy of a picture among the player's own; false when that failed.</summary>
    public bool AddImageToGallery(string path)
    {
        try
        {
            string kept = Path.Combine(Device.PictureFolder, Path.GetFileName(path));
            if (Path.GetFullPath(path) == Path.GetFullPath(kept)) return File.Exists(kept);
            Directory.CreateDirectory(Device.PictureFolder);
            File.Copy(path, kept, overwrite: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Warning($"The picture could not be kept: {e.Message}");
            return false;
        }
    }
}
