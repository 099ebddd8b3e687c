namespace Ardo.Menus;

/// <summary>What the player carries, as far as menus ask for it.</summary>
public interface IInventory
{
    bool IsFull { get; }
}
