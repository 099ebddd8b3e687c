/*
 * Names the steps of a beacon round; Beacons.Register turns War back into Ready.
 */
namespace Ardo.Realm.Guilds;

public enum BeaconPhase
{
    Bidding,
    Ready,
    War,
    Over,
}
