using System.Text;

namespace Ardo.Core;

/// <summary>Base of the publisher's services: what they write down, in development modes only.</summary>
public abstract class Service
{
    const string FILE = "LoginDebug.txt";

    static readonly Lock s_file = new();

    /// <summary>Takes a line from any thread. Never pass a token or a password.</summary>
    public static void Log(string text)
    {
        if (!Main.IsDevelopment) return;
        Engine.Log.Info(text);
        WriteData(text);
    }

    /// <summary>Adds a record to the debug file of logins.</summary>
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
