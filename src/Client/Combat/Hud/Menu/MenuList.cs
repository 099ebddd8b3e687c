namespace Ardo.Combat;

/// <summary>Unfolds below the menu, where one list at a time has room.</summary>
public abstract class MenuList : Component
{
    /// <summary>False when it wasn't open.</summary>
    public abstract bool Close();
}
