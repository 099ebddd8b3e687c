using ardo_define;
using ardo_msg_area;
using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using character_meta;
using item_meta;
using skill_meta;
using unit_meta;
using weapon_meta;

namespace Ardo.Combat;

/// <summary>A copy of the player's character that demonstrates skills in the skill window. It stands far below the world, with its own camera.</summary>
public sealed class SkillInfoPCController : UnitController
{
    const float IDLE_FADE_TIME = 0.1f, EYE_AWAY = 6, EYE_NEAR = 4, EYE_DOWN = 10, EYE_ROUND = 62, EYE_SPEED = 4;
    const int WIDTH = 1024, HEIGHT = 400, NOBODY = -1;

    static readonly Vector3 CONTROLLER_POSITION = new(0, -30000, 0);

    /// <summary>Camera target during a skill: between the character and the target of its attacks.</summary>
    static readonly Vector3 s_middle = new(0, 1, 1.1f);

    /// <summary>Camera target while the character is idle.</summary>
    static readonly Vector3 s_figure = new(0, 0.9f, 0.1f);

    readonly Dictionary<WeaponType_e, int> m_dicWeapon = [];

    Camera? m_camera;
    WeaponType_e m_curWeaponType;

    /// <summary>Zoom of the camera: 0 shows the whole skill, 1 is close to the character.</summary>
    float m_fClose = 1;

    /// <summary>The image of the preview camera.</summary>
    public RenderTexture Picture { get; } = new(WIDTH, HEIGHT);

    public bool IsFinished => p_UnitSkill.Finished;

    /// <summary>
    /// Creates the copy; null while the player has no character. <paramref name="onSummonCallback"/> gets the spawner id of each unit that a skill summons.
    /// </summary>
    public static SkillInfoPCController? Create(Action<int> onSummonCallback)
    {
        if (DataManager.Instance.Player is not { } player || player.UnitMetaData is not { } row
            || MetaTable.Instance.Get<character_data>(row.Unit_ex_meta_id) is null) return null;
        Node node = new("skill stage") { Position = CONTROLLER_POSITION, Layer = Layers.Index("player") };
        SkillInfoPCController stage = node.Add<SkillInfoPCController>();
        node.Add<SkillInfoUnitAnimation>().SetSummonCallback(onSummonCallback);
        UnitData.SetUnitMeta(stage, row);
        stage.Initialize(Record(player, row));
        stage.m_Pool = false;
        stage.RequestModel();
        UnitModelLoader.Instance.createUnit_Ingame(stage);
        stage.UpdateParts(player);
        stage.p_UnitAnimation.DontCheckEffectDistace();
        stage.CreateCamera();
        stage.PlayIdle();
        DataManager.Instance.Access<SystemOption>().Previews++;
        return stage;
    }

    /// <summary>Creates a unit that is summoned by a demonstrated skill.</summary>
    public static BattleNPCController CreateSummon(unit_data unitMeta, Vector3 pos)
    {
        Node node = new("called") { Position = pos, Layer = Layers.Index("player") };
        BattleNPCController called = node.Add<BattleNPCController>();
        UnitData.SetUnitMeta(called, unitMeta);
        called.Initialize(Record(new(unitMeta)
        {
            [SyncVar.UNIT_INSTANT_ID] = NOBODY, [SyncVar.UNIT_META_ID] = unitMeta.Meta_id, [SyncVar.UNIT_HP] = 100, [SyncVar.UNIT_MAXHP] = 100,
        }));
        called.m_Pool = false;
        called.RequestModel();
        UnitModelLoader.Instance.createUnit_Ingame(called);
        called.p_UnitAnimation.DontCheckEffectDistace();
        return called;
    }

    public override eControllerType GetControllerType() => eControllerType.SKILL_PLAYER;

    public override void playAni_OnLoadingComplete()
    {
    }

    public void ActiveCamera(bool bActive) => m_camera?.Node.Active = bActive;

    public void PlayIdle() => p_UnitAnimation.Play(p_UnitAnimation.getActionMetaKey(AniType_e.Idle01, any: true), bLoop: true, IDLE_FADE_TIME);

    /// <summary>Equips the weapon that the skill needs.</summary>
    public void SwapWeapon(skill_data skill)
    {
        if (skill.Weapon_type is 0 || skill.Weapon_type == m_curWeaponType || !m_dicWeapon.TryGetValue(skill.Weapon_type, out int weapon)) return;
        m_curWeaponType = skill.Weapon_type;
        Wear(weapon);
    }

    public void ExcuteSkill(skill_data skill)
    {
        RestoreActionEffects();
        UnitSkill.E_PROCESS from = skill.Cast_start > 0 ? UnitSkill.E_PROCESS.CastToFinish : skill.Shot_start > 0 ? UnitSkill.E_PROCESS.ShotToFinish
            : UnitSkill.E_PROCESS.Finish;
        StopRoutines();
        p_UnitSkill.Excute(skill, null, null, Vector3.Zero, from, 0);
        StartRoutine(coRest());
    }

    public void ShowBerserkEffect(int soulSkill)
    {
        RestoreActionEffects();
        PlayIdle();
        p_UnitRender.OnAttachBerserkerEffect(soulSkill);
    }

    public void StopBerserkEffect() => p_UnitRender.OnDetachBerserkerEffect();

    public override void Release()
    {
        DataManager.Instance.Access<SystemOption>().Previews--;
        StopBerserkEffect();
        UnitModelLoader.Instance.deleteUnit_Ingame(this);
        base.Release();
        Node.Destroy();
    }

    /// <summary>Updates animation, skill and camera. The position is reset each frame, because skills may move the character.</summary>
    protected override void Update()
    {
        p_UnitAnimation.updateAction();
        p_UnitSkill.updateUnitSkill();
        p_UnitRender.updateRender();
        Node.Position = CONTROLLER_POSITION;
        float close = Math.Clamp(m_fClose + ((p_UnitSkill.Finished ? EYE_SPEED : -EYE_SPEED) * Clock.Delta), 0, 1);
        if (close == m_fClose) return;
        m_fClose = close;
        PlaceEye();
    }

    /// <summary>Builds the copy's spawn data from the player's character, but with an instance id that no message uses.</summary>
    static fade_in_info Record(IPlayerUnit player, unit_data row)
    {
        UnitData data = new(row) { [SyncVar.UNIT_INSTANT_ID] = NOBODY, [SyncVar.UNIT_HP] = 1, [SyncVar.UNIT_MAXHP] = 1 };
        SyncVar[] looks = [SyncVar.UNIT_LEVEL, SyncVar.PC_HAIR_COLOR_INDEX, SyncVar.PC_EYE_COLOR_INDEX, SyncVar.PC_SKIN_COLOR_INDEX];
        foreach (SyncVar same in looks) data[same] = player[same];
        return Record(data);
    }

    static fade_in_info Record(UnitData data)
    {
        BitMask.BitMaskUnoptimized(data.Values, out short size, out byte[] mask, out byte[] values);
        return new() { Name = "", Guild_name = "", Buff_infos = [], Sync_var_size = size, Sync_var_mask = mask, Sync_var_values = values };
    }

    /// <summary>Applies the player's colours and the default clothes of his class, with the weapon type that he holds.</summary>
    void UpdateParts(IPlayerUnit player)
    {
        if (p_UnitParts is not { } parts || p_UnitData.CharacterMetaData is not { } row) return;
        GameDataFunc.GetCharacterColors(
            player[SyncVar.PC_HAIR_COLOR_INDEX], player[SyncVar.PC_EYE_COLOR_INDEX], player[SyncVar.PC_SKIN_COLOR_INDEX], out Color hair,
            out Color eye, out Color skin);
        parts.SetHairColor(hair);
        parts.SetEyeColor(eye);
        parts.SetSkinColor(skin);
        foreach (int item in MetaTable.Instance.GetCharacterDefaultEquipItems(row.Meta_id) ?? [])
            if (MetaTable.Instance.Get<item_data>(item) is not { Equip_type: EquipType_e.Weapon } weapon) parts.SetPartsItem(item, row.Sex);
            else if (MetaTable.Instance.Get<weapon_data>(weapon.Extra_value) is { } kind) m_dicWeapon.TryAdd(kind.Weapon_type, item);
        m_curWeaponType = SkillManager.Instance.CurWeaponNum == 0 ? row.Weapon_type1 : row.Weapon_type2;
        if (m_dicWeapon.TryGetValue(m_curWeaponType, out int first)) Wear(first);
    }

    void Wear(int weapon) => p_UnitParts?.SetPartsItem(weapon, p_UnitData.CharacterMetaData!.Sex);

    void CreateCamera()
    {
        m_camera = new Node("Camera", Node) { LocalRotation = SpaceMath.Euler(EYE_DOWN, 180 + EYE_ROUND, 0) }.Add<Camera>();
        PlaceEye();
        (m_camera.Target, m_camera.Clear, m_camera.Background) = (Picture, ClearMode.Color, default);
        (m_camera.Near, m_camera.Far, m_camera.FieldOfView, m_camera.Depth) = (0.3f, 300, 30, -1);
    }

    void PlaceEye()
    {
        if (m_camera is not { Node: var eye }) return;
        float close = SpaceMath.SmoothStep(m_fClose), away = float.Lerp(EYE_AWAY, EYE_NEAR, close);
        eye.LocalPosition = Vector3.Lerp(s_middle, s_figure, close) - Vector3.Transform(Vector3.UnitZ * away, eye.LocalRotation);
    }

    IEnumerator coRest()
    {
        do yield return null;
        while (!p_UnitSkill.Finished);
        PlayIdle();
    }
}
