using Ardo.Menus;
using Ardo.World;
using ardo_define;

namespace Ardo.Content;

/// <summary>Helper functions for fights between players.</summary>
static class PvpUnits
{
    /// <summary>Whether assists are shown. They are a separate feature, which can be unlocked later than the matches.</summary>
    public static bool HasAssists => ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.ColosseumAssist);

    public static bool IsPlayer(int unit) => UnitManager.Instance?.IsPc(unit) == true;
}
