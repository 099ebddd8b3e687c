using System.Text;
using Ardo.Assets;
using Ardo.Data;
using Ardo.Schema;
using action_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>Base of tests about the look of units. Provides small models, effects and textures, so that the real ones needn't be built.</summary>
public abstract class UnitLookHost : PlayerHost
{
    protected const int BEAST = 300, FOLK = 301, KNIGHT = 302;
    protected const string SPARK = "bundle/effect/spark", LIGHT = RendererProperties.AMBIENT;

    const string BONES = """
        : ClipPlayer
        bip001
          r_weapon
          spine
        dummy_top
        dummy_center

        """;

    static readonly byte[] s_dot = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==");

    int m_nLastId = 100;

    protected UnitLookHost()
    {
        Pack(
            "bundle/test.ardo", Text("bundle/test/beast_ingame.ui", BONES + "body\n  : SkinnedRenderer\nmon_shield\n  : MeshRenderer"),
            Text("bundle/test/knight_ingame.ui", BONES), Text("bundle/test/sword.ui", ": MeshRenderer"),
            Text("bundle/test/wings.ui", ": MeshRenderer\nfx_wing_l\nfx_wing_r"), ("bundle/test/spots.png", s_dot));
        string[] effects = ["spark", "prefabs/common/fx_icebrack_01", "prefabs/common/fx_common_hit_01"];
        Pack("bundle/effect.ardo", [.. effects.Select(name => Text($"bundle/effect/{name}.ui", "part"))]);
        Pack(
            "bundle/unit.ardo", ("bundle/unit/condition_mat_texture/ice_matcap.png", s_dot),
            ("bundle/unit/condition_mat_texture/slow_matcap.png", s_dot));
        MetaTable.Instance.With(
            Row(BEAST, UnitType_e.Monster, "beast"),
            Row(FOLK, UnitType_e.Npc, "beast"),
            Row(KNIGHT, UnitType_e.Monster, "knight"));
        StartPools();
    }

    protected static (string, byte[]) Text(string name, string text) => (name, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes a test bundle in place of the real one.</summary>
    protected static void Pack(string bundle, params (string, byte[])[] files)
    {
        File.Delete(BuildUtil.LOCAL_PATH + bundle);
        SmallWorld.Pack(bundle, files);
    }

    protected static T Seen<T>(UnitController unit, string property) => unit.p_UnitRender.p_Renderers[0].SharedMaterial.Get<T>(property);

    /// <summary>Loads these actions for all units that are created afterwards.</summary>
    protected static void Teach(params action_data[] actions)
    {
        foreach (action_data action in actions) action.Action_group = "test";
        Pack("bundle/acts.ardo", ("bundle/acts/test@action.bytes",
            new action_meta.container { Infos = new(actions.ToDictionary(row => row.Meta_id)) }.ToBytes()));
        MetaTable.Instance.With(new action_data { Meta_id = -1 });
        MetaTable.Instance.LoadZoneActionMeta(new() { m_listActionMetaFile = ["acts/test@action"] });
    }

    /// <summary>Spawns a unit with its model, which has the clips "once" and "round", each a second long.</summary>
    protected UnitController Come(int kind, float x = 0)
    {
        UnitController unit = Come(++m_nLastId, kind, x, z: 3);
        UnitModelLoader.Instance.createUnit_Ingame(unit);
        Node model = unit.p_UnitParts!.Node;
        EngineFunc.FindChildByName("spine", model)?.Name = "bip001 spine1";
        model.Get<ClipPlayer>()!.Clips = [new() { Name = "once", Length = 1 }, new() { Name = "round", Length = 1, Wrap = WrapMode.Loop }];
        return unit;
    }

    static unit_data Row(int id, UnitType_e type, string model) => new()
    {
        Meta_id = id, UnitType = type, Look = $"test/{model}_ingame", Height = 1, Action_group_name = "test", RootmotionName = "test",
    };

    /// <summary>Fills the object pools as the loading of a zone does. The models get the shader of characters.</summary>
    void StartPools()
    {
        foreach (string key in (string[])["beast_ingame", "sword", "wings"])
        {
            Node model = RuntimeObjectManager.Instance!.Load<Node>("bundle/test/" + key)!;
            foreach (Renderer renderer in model.GetAll<Renderer>(below: true, inactive: true)) renderer.SharedMaterial = new("character") { Name = key };
        }
        // The player's character has a model of its own, which these tests don't need.
        UnitModelLoader.Instance.deleteUnit_Ingame(Pc);
        Units.StartRoutine(RuntimeObjectManager.Instance!.coLoadObjectPool(0));
        Pass(1);
        TakeErrors();
    }
}
