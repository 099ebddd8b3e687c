namespace Ardo.Menus;

/// <summary>The part of the inventory that menus need.</summary>
public interface IInventory
{
    bool IsFull { get; }
}
