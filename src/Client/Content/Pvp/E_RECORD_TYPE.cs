/*
 * Names the lines that ColosseumUI_Record shows, in display order; E_MAX is their count and must
 * stay last.
 */
namespace Ardo.Content;

/// <summary>The lines of a colosseum record.</summary>
public enum E_RECORD_TYPE
{
    E_WIN_POINT,
    E_SCORE,
    E_WIN_RATE,
    E_STRAIGHT_WIN,
    E_STRAIGHT_LOSE,
    E_VS_WARRIOR,
    E_VS_ARCHER,
    E_VS_CLERIC,
    E_VS_SORCERESS,
    E_VS_SLAYER,
    E_VS_ACADEMIC,
    E_VS_ASSASSIN,
    E_MAX,
}
