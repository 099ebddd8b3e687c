using Ardo.Content;
using Ardo.Net;

namespace Ardo.World;

// The ground comes and goes in pieces, one look a frame.
public sealed partial class MapHandler
{
    /// <summary>Metres beyond the length of half a piece up to which pieces count as near.</summary>
    const float m_OffSet = 75;

    Vector2 m_vHalfBound;

    /// <summary>The connection is being made again: nothing changes until it stands.</summary>
    static bool IsHeld => NetworkManager.Instance?.p_ReConnect == 2;

    static bool IsCutScene => TimelineCutSceneManager.Instance?.IsPlay() == true;

    /// <summary>Whether a part of the ground lies near somebody; one that only touches doesn't.</summary>
    public static bool IsInPiece(Rect piece, Vector3 place, Vector2 half) =>
        piece.Right > place.X - half.X && piece.X < place.X + half.X && piece.Top > place.Z - half.Y && piece.Y < place.Z + half.Y;

    void CalculateHalfBounds()
    {
        if (m_Pieces.Count == 0) return;
        Rect first = AreaOf(m_Pieces[0].Piece);
        m_vHalfBound = new(Space.Round(first.Width / 2), Space.Round(first.Height / 2));
    }

    IEnumerator coDynamicChunk()
    {
        if (IsCutScene) yield break;
        yield return null;
        foreach ((_, Node piece) in m_Pieces) piece.Active = false;
        while (UnitManager.Instance?.PC is null) yield return null;
        while (true)
        {
            foreach ((_, Node piece) in m_Pieces)
            {
                while (IsHeld) yield return null;
                if (!IsCutScene && UnitManager.Instance?.PC is { } pc) piece.Active = IsInPiece(AreaOf(piece), pc.p_Transform.Position, m_vHalfBound + new Vector2(m_OffSet));
                yield return null;
            }
            yield return null;
        }
    }

    /// <summary>As wide as the ground in it, with the piece in its middle.</summary>
    static Rect AreaOf(Node piece)
    {
        Vector3 size = piece.Children.FirstOrDefault()?.Get<Renderer>()?.Bounds.Size ?? default;
        return new(piece.Position.X - size.X / 2, piece.Position.Z - size.Z / 2, size.X, size.Z);
    }
}
