namespace Ardo.Combat;

/// <summary>Which potion a slot shows, and what its owner does when the slot is touched.</summary>
public readonly record struct ItemSlotData(
    int nUseIndex, bool bChange, bool bActive, Action<int>? shortPressCallBack, Action<int>? longPressCallBack,
        Action? actionCloseView) : iSlotData;
