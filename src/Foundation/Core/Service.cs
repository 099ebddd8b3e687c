using System.Text;

namespace Ardo.Core;

/// <summary>Base class for the publisher's services. Provides a log that is only written in development modes.</summary>
public abstract class Service
{
    const string FILE = "LoginDebug.txt";

    static readonly Lock s_file = new();

    /// <summary>Writes to the log. Thread-safe. Never pass a token or a password.</summary>
    public static void Log(string text)
    {
        if (!Main.IsDevelopment) return;
        Engine.Log.Info(text);
        WriteData(text);
    }

    /// <summary>Appends a text to the debug file for logins.</summary>
    public static void WriteData(string text)
    {
        try
        {
            lock (s_file) File.AppendAllText(Path.Combine(Device.DataFolder, FILE), $"{text}\r\n{Environment.NewLine}", Encoding.Unicode);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogError("can't write file.");
        }
    }
}
