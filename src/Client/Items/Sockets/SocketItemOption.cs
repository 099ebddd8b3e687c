using ardo_define;

namespace Ardo.Items;

/// <summary>One value that polishing brings.</summary>
/// <param name="Opens">The grade from which a jewel has it.</param>
/// <param name="IsOpen">The jewel has that grade.</param>
/// <param name="Now">What stands there; none before the first polish.</param>
/// <param name="New">What may take its place; none while nothing waits.</param>
/// <param name="Held">It stays as it is while the others are polished.</param>
public readonly record struct SocketItemOption(ItemGrade_e Opens, bool IsOpen, RandomOption? Now, RandomOption? New, bool Held);
