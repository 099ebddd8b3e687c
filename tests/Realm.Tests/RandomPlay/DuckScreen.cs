/*
 * Steers a random player through the duck game with weighted deeds that look up the nearest crumb
 * or duck afresh and keep no state here.
 */
using Ardo.Realm.MiniGames;

namespace Ardo.Tests;

/// <summary>The duck game: the player swims to crumbs, and pecks others.</summary>
sealed class DuckScreen(RandomPlayer player) : MiniGameControls<CrazyDuck>(player)
{
    // In metres.
    const double Bite = 0.5, Beak = 1.2;

    /// <summary>
    /// Without another duck present the second deed gives null, while the last one pecks without
    /// choosing a duck.
    /// </summary>
    protected override IEnumerable<Deed> Actions =>
    [
        new(4, () => GoTo(Look((game, own) => game.Crumbs.MinBy(crumb => crumb.Position.DistanceTo(own.Avatar!.Position))?.Position), Bite)),
        new(4, () => Look((game, own) => game.Entrants.Where(other => other != own && other.IsHere)
            .MinBy(other => other.Avatar!.Position.DistanceTo(own.Avatar!.Position))?.Avatar!.Position) is { } duck
            ? GoTo(duck, Beak, () => ShootTransformed(0, duck)) : null),
        new(1, () => ShootTransformed(0, default)),
    ];
}
