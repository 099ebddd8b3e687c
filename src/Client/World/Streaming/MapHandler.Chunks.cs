using Ardo.CutScenes;
using Ardo.Net;

namespace Ardo.World;

// The ground comes and goes in pieces, one look a frame.
public sealed partial class MapHandler
{
    /// <summary>Metres beyond the length of half a piece up to which pieces count as near.</summary>
    const float m_OffSet = 75;

    Vector2 m_vHalfBound;

    public int ChunkCount => m_Pieces.Count;

    /// <summary>The connection is being made again: nothing changes until it stands.</summary>
    internal static bool IsHeld => NetworkManager.Instance?.p_ReConnect == 2;

    static bool IsCutScene => TimelineCutSceneManager.Instance?.IsPlay() == true;

    /// <summary>Whether a part of the ground lies near the player's character; one that only touches its square doesn't.</summary>
    public bool IsInPiece(Rect rect)
    {
        if (PlayerPlace is not { } here) return false;
        Vector2 half = m_vHalfBound + new Vector2(m_OffSet);
        return rect.Right > here.X - half.X && rect.X < here.X + half.X && rect.Top > here.Z - half.Y && rect.Y < here.Z + half.Y;
    }

    public bool IsActiveChunk(int index) => m_Pieces[index].Piece.Active;

    public void ActiveAllChunks(bool isActive)
    {
        foreach ((_, Node piece, _) in m_Pieces) piece.Active = isActive;
    }

    /// <summary>The first piece that holds a place, edges included; −1 when none does.</summary>
    public int GetPtInChunk(Vector3 position) => m_Pieces.FindIndex(piece =>
        position.X >= piece.Area.X && position.X <= piece.Area.Right && position.Z >= piece.Area.Y && position.Z <= piece.Area.Top);

    /// <summary>As wide as the ground in it, with the piece in its middle.</summary>
    static Rect AreaOf(Node piece)
    {
        Vector3 size = piece.Children.FirstOrDefault()?.Get<Renderer>()?.Bounds.Size ?? default;
        return new(piece.Position.X - size.X / 2, piece.Position.Z - size.Z / 2, size.X, size.Z);
    }

    void CalculateHalfBounds()
    {
        if (m_Pieces is [(_, _, Rect first), ..]) m_vHalfBound = new(SpaceMath.Round(first.Width / 2), SpaceMath.Round(first.Height / 2));
    }

    IEnumerator coDynamicChunk()
    {
        if (IsCutScene) yield break;
        yield return null;
        ActiveAllChunks(false);
        while (PlayerPlace is null) yield return null;
        while (true)
        {
            foreach ((_, Node piece, Rect area) in m_Pieces)
            {
                while (IsHeld) yield return null;
                if (!IsCutScene && PlayerPlace is not null) piece.Active = IsInPiece(area);
                yield return null;
            }
            yield return null;
        }
    }
}
