namespace Ardo.Combat;

/// <summary>A list that opens below the menu. Only one list is open at a time, because all lists share the same space.</summary>
public abstract class MenuList : Component
{
    /// <summary>Closes the list. Returns false when it wasn't open.</summary>
    public abstract bool Close();
}
