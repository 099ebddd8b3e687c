/*
 * Animates one number from the time since Set. Set fills in the label and restarts the time, so an
 * item can be used again, and Follow must then be called once per frame until it returns false, at
 * which point the item has hidden itself.
 */
namespace Ardo.Combat;

/// <summary>One damage number: it jumps up, hangs there and fades.</summary>
public sealed class UnitDamageFontItem : Component
{
    /// <summary>
    /// The fade takes up the end of the life: it starts at 0.9 − 0.35 = 0.55.
    /// </summary>
    const float LIFE = 0.9f, FADES = 0.35f, RISES = 0.9f;

    public Label m_lbDamage = null!;

    Vector3 m_vPosition;
    float m_fTime;

    public enum eHitResult
    {
        Normal = 0,
        Critical = 1,
        Unbeatable = 2,
        Block = 3,
        Resist = 4,
        HideSeekAttack = 5,
        HideSeekHit = 6,
        BrokenShield = 7,
    }

    public void Set(Message.GameDamageFont damage)
    {
        bool critical = damage.hitResult == eHitResult.Critical;
        (m_vPosition, m_fTime) = (damage.vPosition + new Vector3(App.Random.NextSingle() - 0.5f, 0, App.Random.NextSingle() - 0.5f) * 0.6f, 0);
        m_lbDamage.Text = damage.bAttack ? $"{damage.nDamage:n0}" : $"−{damage.nDamage:n0}";
        m_lbDamage.FontSize = critical ? 54 : damage.bAttack ? 34 : 30;
        m_lbDamage.Color = !damage.bAttack ? new(1, 0.2f, 0.13f) : critical ? new(1, 0.48f, 0.1f) : new(1, 0.89f, 0.54f);
        Node.Active = true;
    }

    /// <summary>One frame of its life; whether it goes on.</summary>
    public bool Follow(Camera camera)
    {
        m_fTime += Clock.Delta;
        if (m_fTime >= LIFE) return Node.Active = false;
        // The number starts at 1 + 0.12 × 5 = 1.6 times its size and shrinks to normal by 0.12.
        float way = m_fTime / LIFE, pop = 1 + Math.Max(0, 0.12f - m_fTime) * 5;
        m_lbDamage.Alpha = Math.Clamp((LIFE - m_fTime) / FADES, 0, 1);
        // The rise slows down towards the end: at half its life the number has already covered 75%
        // of the height.
        WorldWidget.Place(Node, m_vPosition + Vector3.UnitY * RISES * (1 - ((1 - way) * (1 - way))), camera, pop);
        return true;
    }
}
