/*
 * Draws the combo counter in answer to two messages: one with a new count, which leads to Show,
 * and one that ends the combo. Show fills in the number, the word and the bonus, then starts one
 * routine that pulses the group and one that hides it when the time is up. Initialize has to run
 * first to subscribe; Destroy ends the subscriptions and the routines.
 */
using System.Globalization;
using Ardo.Data;

namespace Ardo.Combat;

/// <summary>Counts consecutive hits; the number pulses with each hit.</summary>
public sealed class InGameComboUI : Component
{
    /// <summary>
    /// BREAK and AIR_BORNE are only printed, as "+15" and "+10"; the amounts in the message just
    /// decide whether a bonus appears.
    /// </summary>
    const int MAX_COMBO = 999, BREAK = 15, AIR_BORNE = 10;
    const int ONE_HIT = 71216, HITS = 71215;
    const float m_fComboScale = 1.5f, m_fComboScaleTime = 0.5f, StartDurationTime = 0.5f;

    public Node m_objComboGroup = null!;
    public Label m_lbCombo = null!;

    /// <summary>The word behind the number, singular or plural.</summary>
    public Label m_lbHits = null!;

    /// <summary>Two entries: the bonus for a guard break, then that for hits on an airborne enemy.</summary>
    public List<ComboBonus> m_arrayBonus = [];

    readonly MessageSubscriptions m_messages = new();

    /// <summary>Icon and text of a bonus that the last hit gave.</summary>
    public sealed class ComboBonus
    {
        public Sprite m_sprBonus = null!;
        public Label m_lbBonus = null!;
    }

    public void Initialize()
    {
        m_messages.On<Message.GameComboCount>(OnGameComboCount).On<Message.GameComboClose>(_ => EndCombo());
        m_objComboGroup.Active = false;
    }

    public void Destroy()
    {
        m_messages.Release();
        StopRoutines();
    }

    void OnGameComboCount(Message.GameComboCount combo) =>
        Show(new(combo.Combo, combo.RemainTime, combo.LifeTime, combo.BreakBonus, combo.AirBoneBonus));

    public void Show(ComboUI.ComboParam combo)
    {
        int count = Math.Clamp(combo.Combo, 0, MAX_COMBO);
        m_lbCombo.Text = count == 0 ? "" : count.ToString(CultureInfo.InvariantCulture);
        m_lbHits.Text = LocalizeText.Translation(count == 1 ? ONE_HIT : HITS);
        ShowBonus(0, combo.m_breakBonus >= 1, BREAK);
        // A guard break wins over an airborne hit, so one call shows at most one bonus.
        ShowBonus(1, combo.m_breakBonus < 1 && combo.m_airBoneBonus >= 1, AIR_BORNE);
        m_objComboGroup.Active = true;
        // The timeout of the previous hit has to stop first, or it would hide the group in the
        // middle of the new combo.
        StopRoutines();
        StartRoutine(OnNext());
        StartRoutine(OnUpdateCombo(combo.LifeTime - combo.RemainTime));
    }

    void ShowBonus(int index, bool show, int value)
    {
        if (m_arrayBonus.ElementAtOrDefault(index) is not { } bonus) return;
        bonus.m_sprBonus.Active = show;
        if (!show) return;
        bonus.m_lbBonus.Text = $"+{value}";
        Tween.Run(this, 0, 1, StartDurationTime, alpha => bonus.m_sprBonus.Alpha = alpha, name: "bonus");
    }

    /// <summary>Scales the number up and back down.</summary>
    IEnumerator OnNext()
    {
        const float half = m_fComboScaleTime / 2;
        float scale = 1;
        for (float left = m_fComboScaleTime; left > 0; left -= Clock.Delta)
        {
            bool grows = left > half;
            // Runs from 0 to 1 in each half: with 0.375 s left it is (0.25 - 0.125) / 0.25 = 0.5.
            // The blend starts from the scale of the last frame, so the growth isn't linear.
            float way = Math.Clamp((half - (grows ? left - half : left)) / half, 0, 1);
            scale = float.Lerp(scale, grows ? m_fComboScale : 1, way);
            m_objComboGroup.LocalScale = new(scale);
            yield return null;
        }
        // The last step may stop short of 1, so the normal size is set outright.
        m_objComboGroup.LocalScale = Vector3.One;
    }

    IEnumerator OnUpdateCombo(float seconds)
    {
        yield return Wait.Seconds(Math.Max(0, seconds));
        EndCombo();
    }

    void EndCombo()
    {
        StopRoutines();
        m_objComboGroup.Active = false;
    }
}
