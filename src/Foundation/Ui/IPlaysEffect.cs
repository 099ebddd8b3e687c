namespace Ardo.Ui;

/// <summary>A window that stays open after its effect, so that only the effect is worth waiting for.</summary>
public interface IPlaysEffect
{
    /// <summary>The effect of the present page runs, or is still to come.</summary>
    bool ChkPlayEffect();
}
