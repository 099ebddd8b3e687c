/*
 * Builds a scene with six player units side by side and the tags, emoticon and state displays
 * above them. Come spawns a unit from encoded sync values, as UnitManager expects them, and Dress
 * then adds guild, title and flag to its data. The windows address units by instance id, which is
 * the index in s_names plus one. Clear removes windows and units but keeps the current player.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using title_meta;
using unit_meta;

namespace Ardo.Gallery;

/// <summary>Name tags above players. Each player in the row has one element more than the player before: guild, title and so on.</summary>
sealed class NameTags : Scene
{
    /// <summary>
    /// Wanted is a value for the unit's bit flags and Love an emoticon, so their equal numbers have
    /// nothing to do with each other.
    /// </summary>
    const int Title = 1, Wanted = 4, Love = 4;

    static readonly string[] s_names = ["Isa", "Toran", "Linnea", "Bao", "Orsolya", "Tamsin"];

    Node? m_units;

    public override void Build(Node ui)
    {
        if (UIManager.Instance == null) SampleGame.Start();
        UIManager windows = UIManager.Instance!;
        // Registers the title's row before any unit carries the title, so that its id can be
        // looked up.
        MetaTable.Instance.With(new title_data { Meta_id = Title, Meta_name_localkey = 900986371, Title_name_color = "[FFB74F]", Title_resource = "tag" });
        UnitManager units = (m_units = new Node("units")).Add<UnitManager>();
        UnitStatusUI tags = (UnitStatusUI)windows.Open(eUI_TYPE.UnitStatus)!;
        Node eye = CameraHandler.Instance!.MainCamera!.Node;
        (eye.Position, eye.Rotation) = (new(0, 1.8f, -7), Quaternion.Identity);
        // The world is drawn first, and this camera must not clear its picture.
        ui.GetBelow<Camera>()!.Clear = ClearMode.Depth;
        for (int i = 0; i < s_names.Length; i++) Dress(Come(units, i), i, tags);
        // The units must exist by now, as this and the next calls refer to them by instance id: 2
        // is Toran, at 60 percent health.
        tags.SetUpdateStatus(2, 60, 0.6f, bDead: false, 0, 0, bRevival: false);
        windows.Open<UnitEmoticonUI, UnitEmoticonUI.UnitEmoticonParam>(eUI_TYPE.UnitEmoticon, new(1, Love));
        windows.Open<UnitProudUI, UnitProudUI.UnitProudParam>(eUI_TYPE.UnitProud, new(5, SampleGame.Potion));
        ((UnitStateUI)windows.Open(eUI_TYPE.UnitState)!).SetState(UnitStateUI.eTYPE.STURN, 6, 0);
    }

    public override void Clear(Node ui)
    {
        UIManager.Instance!.RemoveAll(bComplete: true);
        // The player is remembered across the destruction of the units and put back afterwards, so
        // that taking them down can't leave the data without its player.
        IPlayerUnit? player = DataManager.Instance.Player;
        m_units?.Destroy(now: true);
        DataManager.Instance.Player = player;
    }

    static UnitData Come(UnitManager units, int number)
    {
        // Each unit takes the next player kind in table order, so the table needs at least as many
        // as there are names.
        int kind = MetaTable.Instance.All<unit_data>().Where(row => row.UnitType == UnitType_e.Pc).ElementAt(number).Meta_id;
        (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int>
        {
            [SyncVar.UNIT_META_ID] = kind, [SyncVar.UNIT_INSTANT_ID] = number + 1, [SyncVar.UNIT_HP] = 100, [SyncVar.UNIT_MAXHP] = 100,
        });
        // Units stand 1.6 apart and centred: index 0 is at -4, index 5 at 4. Position and
        // destination are equal, so nobody walks.
        float x = (number * 1.6f) - 4;
        units.FadeIn([new()
        {
            Name = s_names[number], Pos_x = x, Dest_x = x, Pos_angle = 180, Sync_var_size = SyncVars.Size, Sync_var_mask = mask,
            Sync_var_values = values,
        }]);
        return units.GetUnit(number + 1)!.p_UnitData;
    }

    /// <summary>
    /// Index 1 gets a guild, 2 a title, and 3 both plus the flag; 0, 4 and 5 stay plain. SetGuild
    /// comes last and runs for all, after the guild data has been written.
    /// </summary>
    static void Dress(UnitData data, int number, UnitStatusUI tags)
    {
        if (number is 1 or 3)
            (data[SyncVar.UNIT_GUILD_DB_ID2], data[SyncVar.UNIT_GUILD_EMBLEM], data.GuildName) = (1, number, "Lantern Keepers");
        if (number is 2 or 3) data.Title = Title;
        if (number is 3) data[SyncVar.UNIT_BIT_FLAG] = Wanted;
        tags.SetGuild(data.InstantID);
    }
}
