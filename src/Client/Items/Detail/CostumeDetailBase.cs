using costume_meta;

namespace Ardo.Items;

/// <summary>Base of the part of the item details that shows a costume.</summary>
public abstract class CostumeDetailBase : Component
{
    public abstract void Set(costume_data costume, Action? way);

    /// <summary>Called when the player's costumes have changed.</summary>
    public abstract void Refresh();
}
