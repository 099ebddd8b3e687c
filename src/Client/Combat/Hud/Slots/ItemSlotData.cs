namespace Ardo.Combat;

/// <summary>Settings of a potion slot: its index, its state, and the callbacks for clicks.</summary>
public readonly record struct ItemSlotData(
    int nUseIndex, bool bChange, bool bActive, Action<int>? shortPressCallBack, Action<int>? longPressCallBack,
        Action? actionCloseView) : iSlotData;
