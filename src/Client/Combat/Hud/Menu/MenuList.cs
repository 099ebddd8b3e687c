namespace Ardo.Combat;

/// <summary>A list that opens below the menu. Only one is open at a time, because they share the same space.</summary>
public abstract class MenuList : Component
{
    /// <summary>Closes the list. Returns false when it wasn't open.</summary>
    public abstract bool Close();
}
