using Ardo.CutScenes;
using Ardo.Net;

namespace Ardo.World;

// The ground is shown in chunks near the player. One chunk is checked per frame.
public sealed partial class MapHandler
{
    /// <summary>Chunks are shown up to half a chunk's size plus this many metres from the character.</summary>
    const float m_OffSet = 75;

    Vector2 m_vHalfBound;

    public int ChunkCount => m_Pieces.Count;

    /// <summary>Whether the client is reconnecting with a new login. The map doesn't change meanwhile.</summary>
    internal static bool IsReconnecting => NetworkManager.Instance?.p_ReConnect == 2;

    static bool IsCutScene => TimelineCutSceneManager.Instance?.IsPlay() == true;

    /// <summary>Whether an area of the ground is near the player's character. Touching edges don't count.</summary>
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

    /// <summary>Returns the index of the first chunk that contains a position, edges included; −1 for none.</summary>
    public int GetPtInChunk(Vector3 position) => m_Pieces.FindIndex(piece =>
        position.X >= piece.Area.X && position.X <= piece.Area.Right && position.Z >= piece.Area.Y && position.Z <= piece.Area.Top);

    /// <summary>Returns the ground area of a chunk: the size of its mesh, centred on the chunk's node.</summary>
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
                while (IsReconnecting) yield return null;
                if (!IsCutScene && PlayerPlace is not null) piece.Active = IsInPiece(area);
                yield return null;
            }
            yield return null;
        }
    }
}
