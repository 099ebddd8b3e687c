using Ardo.Options;
using Ardo.Ui;

namespace Ardo.Core;

/// <summary>Access to functions of the device outside the engine.</summary>
public sealed partial class NativeManager : AutoSingletonMB<NativeManager>
{
    const string CALL = "bundle/sound/ui/ui_call";

    /// <summary>Plays a sound in place of a vibration, since computers can't vibrate.</summary>
    public static void PlayVibration() => SoundManager.Instance?.PlayUISound(CALL, 1);

    /// <summary>Does nothing: there is no separate device log.</summary>
    public void Log(params object?[] args)
    {
    }

    /// <summary>Determines the free disk space for the game's files. Calls callBack with the number of bytes in a later frame.</summary>
    public static void GetFreeSpace(Action<long> callBack) => Device.FreeSpace(callBack);

    /// <summary>Shows a short message to the player.</summary>
    public static void ShowToast(string msg) => InGameNoticeUI.ShowFeedbackMessage(msg);

    /// <summary>Writes to the log in live builds, too.</summary>
    public void ForceLog(string str) => Engine.Log.Info(str);

    /// <summary>Does nothing: no analytics service is connected.</summary>
    public void EventLog(NativeFirebase.Key eventKey, params NativeFirebase.Params[] parameters)
    {
    }

    /// <summary>Does nothing: no crash reporting service is connected.</summary>
    public static void FabricException(string name, string reason, string stackTraceString)
    {
    }

    /// <summary>Opens the folder of an image in the system's file manager, from where the player can pass the image on.</summary>
    public static void ShareImage(string path) => Device.OpenFolder(Path.GetDirectoryName(path)!);

    /// <summary>Copies an image to the player's picture folder; returns whether that succeeded.</summary>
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
