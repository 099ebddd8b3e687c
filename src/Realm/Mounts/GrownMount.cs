using Ardo.Realm.Companions;
using Ardo.Realm.Progression;
using ardo_msg_define;

namespace Ardo.Realm.Mounts;

/// <summary>The level of the mount that the character rides.</summary>
sealed class GrownMount : IGrowthMeasure
{
    public void Measure(growth_point points, Character character, GameData data) =>
        points.Vehicle = MountGrowth.PresentOf(character, data) is { } mount ? Learning.LevelOf(mount) : 0;
}
