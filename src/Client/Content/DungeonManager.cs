using Ardo.Data;
using Ardo.Net;
using ardo_msg;

namespace Ardo.Content;

/// <summary>The player's stay in a dungeon.</summary>
public sealed partial class DungeonManager : Singleton<DungeonManager>
{
    /// <summary>The character goes from one run of a nest into the next by itself.</summary>
    public bool bNestAutoPlay { get; set; }

    /// <summary>Outside dungeons everybody may rise again; inside, their kind decides.</summary>
    public static bool CanDungeonRevival() =>
        !DataManager.Instance.Access<Data.World>().IsDungeon || (DataManager.Instance.Access<Dungeon>().DungeonMeta is { } row && ArdoEx.ChkCanRevive(row));

    public static void GiveupDungeon()
    {
        NetworkManager.Instance?.WaitFor(Id_e.sa_dungeon_cancel);
        DataManager.Instance.Access<Dungeon>().IsGiveUp = true;
        NetworkManager.Instance?.cn_dungeon_cancel();
    }
}
