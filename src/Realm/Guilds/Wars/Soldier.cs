/*
 * Decides an avatar's next action: hand over to the fighter, or walk towards the goal.
 */
using Ardo.Realm.Mates;

namespace Ardo.Realm.Guilds;

/// <summary>Fights whoever is near, and else goes to where his side needs him.</summary>
sealed class Soldier(GameServer server, Func<Avatar, Place?> goal, Func<Unit, bool> isAtPeace) : IMind
{
    const double Near = 14, There = 2;

    static readonly TimeSpan s_thought = TimeSpan.FromMilliseconds(400);

    readonly Fighter m_fighter = new(server, isAtPeace);

    public TimeSpan Think(Mate mate)
    {
        Avatar avatar = mate.Avatar;
        // Dead and held avatars are left to the fighter too. Without Ground the way counts as
        // clear, because null != false is true.
        if (avatar.IsDead || avatar.IsHeld || avatar.Zone.Near(avatar.Place, Near)
            .Any(unit => !unit.IsDead && avatar.IsEnemy(unit) && !isAtPeace(unit) && avatar.Zone.Ground?.IsClear(avatar.Place, unit.Place) != false))
            return m_fighter.Think(mate);
        // Within 2 of the goal, or without one, no walk is ordered.
        if (goal(avatar) is { } place && place.DistanceTo(avatar.Place) > There)
            mate.WalkTo(place);
        return s_thought;
    }
}
