/*
 * Checks what the look of a unit shows after conditions, transformations, hits, costume changes
 * and death, and that pooled models and effects come back as new. The tests spawn units from the
 * small models of the base class, call the render, parts, animation and effect code directly, and
 * read the outcome from materials and from the tree of nodes. Pools and tables are shared by all
 * units, so rows must be changed before a unit is spawned, and a model returned by one unit is
 * handed to the next.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Options;
using Ardo.Wire;
using buff_meta;
using item_meta;

namespace Ardo.World;

public class UnitLookTests : UnitLookHost
{
    const int FROST = 1, CHILL = 2;

    /// <summary>
    /// Only FROST has an effect, so whatever hangs on the head in the tests comes from it.
    /// </summary>
    public UnitLookTests() => MetaTable.Instance.With(
        new buff_data { Meta_id = FROST, EffectPath = SPARK, Attachposition = AttachPosition_e.Head },
        new buff_data { Meta_id = CHILL });

    [Fact]
    public void TheStrongestConditionShowsAndWhoIsFrozenTwiceThawsOnce()
    {
        UnitController unit = Come(BEAST);
        UnitRender render = unit.p_UnitRender;
        Buff(unit, CHILL, StatType_e.State_Slow);
        Buff(unit, FROST, StatType_e.State_Freezing);
        Buff(unit, FROST, StatType_e.State_Freezing);
        Pass(1);
        // FROST was added twice but shows a single spark, and freezing wins over the slowness that
        // was there first.
        Assert.Equal((1f, 1), (Seen<float>(unit, "_ConditionPower"), unit.p_UnitParts!.p_dummy_top!.Children.Count));
        Assert.Contains("ice", Seen<Texture>(unit, "_ConditionMatCap").Name);

        Assert.True(unit.p_UnitAnimation.IsPaused);
        // One removal ends both freezings. The slowness underneath was never removed, so its
        // texture returns.
        render.removeBuff(render.findBuff(FROST)!);
        Step();
        Assert.False(unit.p_UnitAnimation.IsPaused);
        Assert.Empty(unit.p_UnitParts.p_dummy_top.Children);
        Assert.Contains("slow", Seen<Texture>(unit, "_ConditionMatCap").Name);

        render.clearBuff();
        Assert.Equal((0f, 1.1f), (Seen<float>(unit, "_ConditionPower"), Seen<float>(unit, "_MainTexIntensity")));
    }

    [Fact]
    public void WhoDiedFrozenDoesNotStandUpAtTheThaw()
    {
        UnitController unit = Come(BEAST);
        // The state comes with the buff and not from its row, so CHILL can freeze here although it
        // slows in the test above.
        Buff(unit, CHILL, StatType_e.State_Freezing);
        unit.p_UnitState.ChangeState(UnitState.eSTATE.Die, bForce: true);
        // Clearing the buffs thaws the unit, and the thaw must not put a dead unit back into a
        // living state.
        unit.p_UnitRender.clearBuff();
        Assert.True(unit.p_UnitState.IsDead());
    }

    /// <summary>A transformed monster goes on attacking as before, and its transformation also ends when it dies.</summary>
    [Fact]
    public void AMonsterInAnotherShapeKeepsItsAttacksAndInDeathItsBody()
    {
        const int CLAWS = 5;
        // The actions and both rows must be ready before Come, since a unit takes its actions when
        // it is created.
        Teach(new action_meta.action_data { Meta_id = CLAWS });
        MetaTable.Instance.Get<unit_meta.unit_data>(BEAST)!.Normal_action_group_name = "test";
        MetaTable.Instance.Get<unit_meta.unit_data>(KNIGHT)!.Action_group_name = "";
        UnitController unit = Come(BEAST);
        void Turn(int shape) => unit.p_UnitData.ExcuteChangeStats(new Dictionary<SyncVar, int> { [SyncVar.UNIT_META_ID_DISPLAY] = shape });
        Turn(KNIGHT);
        Node body = unit.ingame!;
        // CLAWS was taught to the group that the beast's row names for normal attacks, so the
        // knight's shape must not replace that group.
        Assert.True(unit.p_UnitAnimation.isActionData(CLAWS));
        unit.p_UnitState.ChangeState(UnitState.eSTATE.Die, bForce: true);
        // The shape number returns to 0 after the death, and the very same node has to stay, or
        // the body would change on the ground.
        Turn(0);
        Assert.Same(body, unit.ingame);
    }

    [Fact]
    public void AModelServesTheNextUnitAsNew()
    {
        MetaTable.Instance.Get<unit_meta.unit_data>(BEAST)!.Variation_texture = "test/spots";
        UnitController first = Come(BEAST);
        Node model = first.p_UnitParts!.Node;
        Assert.NotNull(Seen<Texture?>(first, "_MainTex"));
        Assert.Equal("mon_shield", first.p_UnitRender.p_ShieldRender!.Node.Name);
        // Each call from here to SetMeshVisible leaves another trace on the model: rim, dissolve,
        // transparency, hidden mesh. All must be gone when the pool hands it out again.
        first.p_UnitRender.OnHitEffect(default, Pc, hitattribute_meta.HitAttributeType_e.FIRE);
        first.p_UnitRender.OnHitMaterial();
        Assert.Equal((3f, new Color(1, 128 / 255f, 0)), (Seen<float>(first, "_RimPower"), Seen<Color>(first, "_RimColor")));
        first.p_UnitRender.OnDeadMaterial(0.7f, 0.1f);
        first.p_UnitRender.OnAlpha(0.2f);
        first.p_UnitRender.SetMeshVisible(false);
        Units.RemoveUnit(first.p_UnitData.InstantID);

        // The folk's row names the same model as the beast's but no variation texture, so it gets
        // the node just returned, with an empty _MainTex.
        UnitController next = Come(FOLK);
        Assert.Same(model, next.p_UnitParts!.Node);
        Assert.Null(Seen<Texture?>(next, "_MainTex"));
        Assert.Equal((0f, 0f, 1f), (Seen<float>(next, "_RimPower"), Seen<float>(next, "_Cutoff"), Seen<float>(next, "_Alpha")));
        Assert.True(next.p_UnitRender.p_ModelRenderer!.Enabled);
    }

    [Fact]
    public void CostumeEffectsComeAndGoWithTheirPart()
    {
        UnitController unit = Come(KNIGHT);
        UnitParts parts = unit.p_UnitParts!;
        item_data glowing = new() { Meta_id = 9, Effect_path = "effect/spark" };
        int Sparks() => parts.Node.GetAll<FxBundlePath>(below: true).Count(mark => mark.BundlePath == SPARK);
        // Shadows are switched off before any part is attached, so the renderers of later parts
        // must take over the setting.
        unit.p_UnitRender.setShadow(false);

        parts.SetParts(glowing, "bundle/test/sword", EquipType_e.Weapon, JobType_e.Warrior);
        parts.SetParts(glowing, "bundle/test/wings", EquipType_e.Wing, JobType_e.Warrior);
        // The sword gives one spark and the wings one for each of their two fx_ nodes: 1 + 2 = 3.
        Assert.Equal((3, "r_weapon"), (Sparks(), parts.GetPartsTransform(EquipType_e.Weapon)!.Parent!.Name));
        Assert.Equal([false, false], unit.p_UnitRender.p_Renderers.Select(renderer => renderer.CastsShadow));

        // The old sword goes even though the new one finds no bone, and takes its spark along: 3 -
        // 1 = 2.
        parts.SetParts(null, "bundle/test/sword", EquipType_e.Weapon, JobType_e.Archer); // this model has no bone for the left hand
        Assert.Equal((2, false, 1), (Sparks(), parts.IsAttachedPart(EquipType_e.Weapon), unit.p_UnitRender.p_Renderers.Count));
    }

    [Fact]
    public void AnEffectComesBackFromItsPoolAsItsTemplateIs()
    {
        Node Play(Vector3 scale, int owner) => EffectManager.Instance.PlayEffect(
            new(SPARK, EffectPlayTypes.Oneshot, Pc.Node, Vector3.UnitY, default, scale, owner, bAttached: true, bUIEffect: false),
            busePatch: true, alwaysPlay: true)!;
        Node first = Play(new(3), owner: 1), other = Play(default, owner: 2);
        first.SetLayer(Layers.Index("UI"));
        EffectManager.Instance.ForceRestoreEffect(1);
        // The effect is already back by its owner's number. This second return must not put it
        // into the pool twice, or owners 3 and 4 below would share one node.
        EffectManager.Instance.RestoreEffect(first.Get<FxClear>()!);
        Assert.Equal((false, true), (first.Active, other.Active));

        Assert.Same(first, Play(default, owner: 3));
        // A default scale is zero and stands for the template's size, so neither the 3 nor the UI
        // layer of the first use remains.
        Assert.Equal((Vector3.One, 0), (first.LocalScale, first.Layer));
        Assert.NotSame(first, Play(default, owner: 4));
        // The effect ends in real time, even while the game clock stands still.
        Clock.Scale = 0;
        Pass(2.1f);
        Assert.False(first.Active);
    }

    [Fact]
    public void MaterialsTakeTheLowestFreePlaceInTheOrderOfDrawing()
    {
        static SkinnedRenderer Mesh(string material)
        {
            SkinnedRenderer mesh = new Node(material).Add<SkinnedRenderer>();
            mesh.SharedMaterial = new("character") { Name = material };
            mesh.Node.Add<UnitRenderQueueSort>();
            return mesh;
        }
        SkinnedRenderer[] meshes = [Mesh("a"), Mesh("b"), Mesh("a (Instance)")];
        Step();
        // Materials of the same name share a place, and the suffix "(Instance)" doesn't count, so
        // the third mesh has the place of the first.
        Assert.Equal([2451, 2452, 2451], meshes.Select(mesh => mesh.Material.Queue));
        meshes[0].Node.Destroy(now: true);
        // The third mesh still holds 2451 and "b" holds 2452, so the next free place is 2453.
        Assert.Equal(2453, Mesh("c").Material.Queue);
        // The place must be freed even if the mesh has another material by the time it is switched
        // off.
        meshes[2].Material = new("unlit");
        meshes[2].Node.Active = false;
        Assert.Equal(2451, Mesh("d").Material.Queue);
    }

    static void Buff(UnitController unit, int buff, StatType_e state) =>
        unit.p_UnitRender.addBuff(unit, new() { Buff_meta_id = buff, Effects = [new() { Type = state }] });
}
