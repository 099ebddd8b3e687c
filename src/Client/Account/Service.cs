namespace Ardo.Account;

/// <summary>What the publisher's services write down, in development modes only.</summary>
public static class Service
{
    public static void Log(string text)
    {
        if (Main.IsDevelopment) Engine.Log.Info(text);
    }
}
