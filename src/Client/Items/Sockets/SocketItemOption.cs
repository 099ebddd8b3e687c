using ardo_define;

namespace Ardo.Items;

/// <summary>A random option of a socket item.</summary>
/// <param name="Opens">The grade that a socket item needs for this option.</param>
/// <param name="IsOpen">Whether the socket item has this grade.</param>
/// <param name="Now">The current option; null if there is none yet.</param>
/// <param name="New">The new option that the player can accept or reject; null if there is none.</param>
/// <param name="IsNewest">Whether the socket item's current grade has added this option.</param>
/// <param name="Held">Whether the option is locked while the others are changed.</param>
public readonly record struct SocketItemOption(ItemGrade_e Opens, bool IsOpen, RandomOption? Now, RandomOption? New, bool IsNewest, bool Held);
