/*
 * Lays out the effects in a grid, each on a standing character, and keeps them in m_shown. The
 * component Repeat on the first effect restarts the ones that don't loop. Fill must have added at
 * least one effect before it attaches Repeat.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>The particle effects of the world, each around a character that stands still.</summary>
public sealed class Effects : WorldScene
{
    static readonly string[] s_effects =
    [
        "common/fx_common_hit_01", "common/fx_coin_hit", "common/fx_super_armor_break", "common/fx_icebrack_01",
        "common/fx_common_specialdodge", "common/fx_dead",
        "common/fx_levelup", "common/fx_revival", "common/fx_potion", "common/fx_common_questcompletion", "common/fx_warp", "common/fx_vehicle",
        "common/fx_beacon", "ui_new/fx_ui_character_select", "common/fx_aim", "common/fx_berserker_nomal", "buff/fx_buff_freezing", "buff/fx_buff_slow",
        "buff/fx_buff_shock", "buff/fx_buff_stun", "buff/fx_buff_silence", "buff/fx_buff_corrosion", "item/fx_item_grade_rare", "item/fx_item_grade_legend",
    ];

    /// <summary>
    /// Repeat gets this same list, not a copy.
    /// </summary>
    readonly List<Node> m_shown = [];

    /// <summary>
    /// Lies .2 seconds after the first restart at 1.2, while short effects are still visible.
    /// </summary>
    public override float Seconds => 1.4f;

    protected override void Fill(Node world)
    {
        Place("character_select", world);
        Look(world, new(0, 7, -12), new(0, .4f, -.3f), 42);
        for (int i = 0; i < s_effects.Length; i++)
        {
            // Six columns; i / 6 is a whole-number division that gives the row. Index 0 lands at x
            // -5.25, z 4.5 and index 23 at x 5.25, z -4.2.
            Vector3 place = new((i % 6 - 2.5f) * 2.1f, 0, 4.5f - i / 6 * 2.9f);
            Unit("npc/davo/davo_ingame", world, place, 0, "standing_idle01");
            Node effect = Engine.Assets.Load<Node>("bundle/effect/prefabs/" + s_effects[i])!.Copy(world);
            effect.Position = place;
            m_shown.Add(effect);
        }
        // Starts effects again when they have ended, so that all of them are visible.
        m_shown[0].Add<Repeat>().Effects = m_shown;
    }

    sealed class Repeat : Component
    {
        [NotCopied]
        public List<Node> Effects = [];

        /// <summary>
        /// Play reads Effects only after its first wait, so Fill can set the list after Add.
        /// </summary>
        protected override void OnEnabled() => StartRoutine(Play());

        IEnumerator Play()
        {
            while (true)
            {
                yield return Wait.Seconds(1.2f);
                // A system without an Effect is skipped too, because null isn't equal to false.
                foreach (ParticleSystem system in Effects.SelectMany(effect => effect.GetAll<ParticleSystem>(below: true)).Where(s => s.Effect?.Loop == false))
                    system.Restart();
            }
        }
    }
}
