namespace Ardo.Platform;

/// <summary>One permission and why the game wants it.</summary>
public sealed class VyxPermission
{
    public string name = "", description = "";
    public int option;
}
