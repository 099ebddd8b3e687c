using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_inventory;

namespace Ardo.Companions;

/// <summary>An NPC with a pet, which only this client shows. Used by the tutorial in which two pets play together.</summary>
static class PetPlayPartner
{
    public const int ID = -253, CHARACTER = 202, PET = 3, LEVEL = 30, POWER = 29784;

    const int UNIT = 10202, NAME = 77311, GUILD = 77312;

    /// <summary>The NPC's distance from the player in metres, and its angle from the player's direction in degrees.</summary>
    const float AWAY = 2.4f, ASIDE = 45;

    /// <summary>Costume ids by slot.</summary>
    static readonly Dictionary<int, int> s_costumes = new()
    {
        [(int)costume_equip_index_e.COSTUME_HELMET_INDEX] = 22000101, [(int)costume_equip_index_e.COSTUME_ARMOUR_INDEX] = 22000201,
        [(int)costume_equip_index_e.COSTUME_SHOES_INDEX] = 22000301, [(int)costume_equip_index_e.COSTUME_WING_INDEX] = 22000501,
    };

    public static string Name => LocalizeText.Translation(NAME);

    public static string GuildName => LocalizeText.Translation(GUILD);

    /// <summary>The distance between the NPC and the player in metres; infinite if one of them is missing.</summary>
    public static float Distance => UnitManager.Instance is { PC: { } pc } units && units.GetUnit(ID) is { } partner
        ? Vector3.Distance(pc.p_Transform.Position, partner.p_Transform.Position) : float.PositiveInfinity;

    /// <summary>
    /// Creates the NPC beside the player, moves the camera to the NPC, and turns the player to him. Returns false if the player has no character.
    /// </summary>
    public static bool Come()
    {
        if (UnitManager.Instance is not { PC: { } pc } units) return false;
        Vector3 here = pc.p_Transform.Position, way = Vector3.Transform(pc.p_Transform.Forward,
            Quaternion.CreateFromAxisAngle(Vector3.UnitY, ASIDE * MathF.PI / 180));
        Vector3 place = here + (way * AWAY);
        (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int>
        {
            [SyncVar.UNIT_META_ID] = UNIT, [SyncVar.UNIT_INSTANT_ID] = ID, [SyncVar.UNIT_HP] = 100, [SyncVar.UNIT_MAXHP] = 100, [SyncVar.UNIT_LEVEL] = LEVEL,
            [SyncVar.PC_PET_META_ID] = PET,
            [SyncVar.PC_HAIR_COLOR_INDEX] = 4, [SyncVar.PC_EYE_COLOR_INDEX] = 2, [SyncVar.PC_SKIN_COLOR_INDEX] = 1,
        });
        units.FadeIn([new()
        {
            Name = Name, Guild_name = GuildName, Buff_infos = [], Pos_x = place.X, Pos_y = place.Y, Pos_z = place.Z,
            Pos_angle = MathF.Atan2(-way.X, -way.Z) * 180 / MathF.PI,
            Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
        }]);
        if (units.GetUnit(ID) is not { } partner) return false;
        partner.p_UnitData.m_EquipCostume = UnitData.CostumeEquipInfo.GetCostumeEquipInfo(new() { Costume_equips = s_costumes }, CHARACTER, null,
            MetaTable.Instance.GetCharacterDefaultEquipItems(CHARACTER), bMyCharacter: false);
        partner.p_UnitData.DefaultEquipItems = MetaTable.Instance.GetCharacterDefaultEquipItems(CHARACTER) ?? [];
        UnitManager.UpdateParts(partner);
        // The camera moves before the player turns. From behind the turned player, the NPC would be hidden.
        CameraHandler.Instance?.SetFollowTarget(partner);
        pc.LookAt(way, atOnce: true);
        return true;
    }

    public static void Leave()
    {
        LookBack();
        UnitManager.Instance?.FadeOut([new() { Fade_out_instant_id = ID }]);
    }

    /// <summary>Moves the camera back to the player's character if it still follows the NPC.</summary>
    public static void LookBack()
    {
        if (UnitManager.Instance is { PC: { } pc } units && units.GetUnit(ID) is { } partner && CameraHandler.Instance is { } camera
            && camera.CurFollowTargetCam?.GetTarget() == partner) camera.SetTargetNPosition(pc);
    }
}
