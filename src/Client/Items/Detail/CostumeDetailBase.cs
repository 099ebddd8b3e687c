using costume_meta;

namespace Ardo.Items;

/// <summary>The place of clothes in the window about things.</summary>
public abstract class CostumeDetailBase : Component
{
    public abstract void Set(costume_data costume, Action? way);
}
