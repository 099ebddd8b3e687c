/*
 * Appends vertices, texture coordinates and colours to three lists that the caller passes in, with
 * four vertices per quad. The main Add divides the sprite into ranges along x and y with Axis, and
 * the sprite type then decides how columns and rows combine: stretched, cut to a fill range,
 * repeated as tiles or drawn as a circular sector. The lists grow only in Quad and Corner, which
 * also apply the flip, so the steps before them work on the unflipped sprite. Nothing is cleared,
 * so new quads follow those already in the lists.
 */
namespace Ardo.Engine;

/// <summary>Creates the quads with which a sprite fills a rectangle.</summary>
readonly ref struct SpriteQuads(List<Vector3> verts, List<Vector2> uvs, List<Color> cols, Rect area, Color color, Flip flip)
{
    public void Add(Atlas atlas, AtlasSprite sprite, SpriteType type, FillDirection direction, float amount, bool invert)
    {
        Axis x = Across(atlas, sprite, type), y = Upright(atlas, sprite, type);
        switch (type)
        {
            // A filled sprite with an amount of 1 or more matches none of the Filled cases and is
            // drawn whole by the default case.
            case SpriteType.Filled when amount <= 0:
                break;
            case SpriteType.Filled when amount < 1 && direction == FillDirection.Circle:
                Wedge(x, y, amount, invert);
                break;
            case SpriteType.Filled when amount < 1:
                Part(x, y, direction, invert ? 1 - amount : 0, invert ? 1 : amount);
                break;
            case SpriteType.Tiled or SpriteType.Advanced:
                // Repeat needs a positive step, so a tile is at least one canvas unit long,
                // however small the sprite's middle is.
                Vector2 tile = new(Middle(sprite.Width, sprite.Left, sprite.Right), Middle(sprite.Height, sprite.Bottom, sprite.Top));
                Repeat(x, y, Vector2.Max(tile / atlas.Pixels, Vector2.One));
                break;
            default:
                for (int column = 0; column < x.Count; column++)
                    for (int row = 0; row < y.Count; row++)
                        Quad(x[column], y[row]);
                break;
        }

        float Middle(int size, int low, int high) => size - 2 * sprite.Overhang - (type == SpriteType.Tiled ? 0 : low + high);
    }

    /// <summary>Adds a quad that covers the whole rectangle.</summary>
    public void Add(float u0, float v0, float u1, float v1) =>
        Quad(new(area.X, area.X + area.Width, u0, u1), new(area.Y, area.Y + area.Height, v0, v1));

    Axis Across(Atlas atlas, AtlasSprite s, SpriteType type) =>
        new(type, area.X, area.Width, atlas.Pixels, s.Width, s.Left, s.Right, s.Overhang, s.X / (float)atlas.Texture.Width,
            (s.X + s.Width) / (float)atlas.Texture.Width);

    // Atlas rows count from the top, texture coordinates from the bottom.
    Axis Upright(Atlas atlas, AtlasSprite s, SpriteType type) =>
        new(type, area.Y, area.Height, atlas.Pixels, s.Height, s.Bottom, s.Top, s.Overhang, 1 - (s.Y + s.Height) / (float)atlas.Texture.Height,
            1 - s.Y / (float)atlas.Texture.Height);

    void Part(Axis x, Axis y, FillDirection direction, float from, float to)
    {
        bool upright = direction == FillDirection.Vertical;
        (float start, float size) = upright ? (area.Y, area.Height) : (area.X, area.Width);
        // The outer ends stay open, because the overhang lies outside the area and a limit at its
        // edge would cut it off. With an area from 0 to 100, shares 0 to 0.5 keep all that lies
        // below 50.
        float low = from <= 0 ? float.MinValue : start + from * size, high = to >= 1 ? float.MaxValue : start + to * size;
        for (int column = 0; column < x.Count; column++)
            for (int row = 0; row < y.Count; row++)
            {
                Span across = upright ? x[column] : x[column].Cut(low, high), up = upright ? y[row].Cut(low, high) : y[row];
                // Cut reduces a range that lies wholly outside the limits to zero length.
                if (across.To > across.From && up.To > up.From)
                    Quad(across, up);
            }
    }

    void Repeat(Axis x, Axis y, Vector2 tile)
    {
        for (int column = 0; column < x.Count; column++)
            for (int row = 0; row < y.Count; row++)
            {
                Span across = x[column], up = y[row];
                // Borders take one step of their full length and so appear once; the middle
                // advances by tiles.
                float stepX = x.IsMiddle(column) ? tile.X : across.To - across.From, stepY = y.IsMiddle(row) ? tile.Y : up.To - up.From;
                if (stepX <= 0 || stepY <= 0)
                    continue;
                // The last tile is cut, not squeezed: a range of 100 with tiles of 40 gets quads
                // at 0, 40 and 80, the last showing half of the texture. The tolerance of 0.01
                // prevents a sliver when rounding leaves the sum just short of the end.
                for (float left = across.From; left < across.To - 0.01f; left += stepX)
                    for (float bottom = up.From; bottom < up.To - 0.01f; bottom += stepY)
                        Quad(new Span(left, left + stepX, across.Low, across.High).Cut(left, across.To),
                            new Span(bottom, bottom + stepY, up.Low, up.High).Cut(bottom, up.To));
            }
    }

    /// <summary>Adds a circular sector, clockwise from the top, in triangles of an eighth of the circle each.</summary>
    void Wedge(Axis x, Axis y, float amount, bool invert)
    {
        Span across = new(x[0].From, x[x.Count - 1].To, x[0].Low, x[x.Count - 1].High), up = new(y[0].From, y[y.Count - 1].To, y[0].Low, y[y.Count - 1].High);
        float from = invert ? 1 - amount : 0, to = invert ? 1 : amount;
        // Corners of the square lie at odd eighths, so the border within an eighth is straight and
        // one triangle covers it exactly. An amount of 0.3 gives eighths 0, 1 and 2, the last
        // ending at 0.3.
        for (int eighth = (int)(from * 8); eighth < 8 && eighth < to * 8; eighth++)
        {
            Vector2 a = Rim(Math.Max(from, eighth / 8f)), b = Rim(Math.Min(to, (eighth + 1) / 8f));
            Corner(across, up, new(0.5f));
            Corner(across, up, a);
            Corner(across, up, b);
            // The repeated corner makes a triangle out of the four vertices of a quad.
            Corner(across, up, b);
        }
    }

    // Returns the point on the border of the unit square at a share of the full circle.
    static Vector2 Rim(float share)
    {
        (float sin, float cos) = MathF.SinCos(share * MathF.Tau);
        // Scales the direction until its larger component is 0.5. A share of 0.125 has equal
        // components of 0.707, and so gives the corner (1, 1).
        float reach = 0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
        return new(0.5f + sin * reach, 0.5f + cos * reach);
    }

    void Corner(Span x, Span y, Vector2 share)
    {
        verts.Add(new(x.From + (x.To - x.From) * share.X, y.From + (y.To - y.From) * share.Y, 0));
        // Flips only the texture, so the sector still runs clockwise from the top.
        Vector2 seen = new((flip & Flip.Horizontally) != 0 ? 1 - share.X : share.X, (flip & Flip.Vertically) != 0 ? 1 - share.Y : share.Y);
        uvs.Add(new(x.Low + (x.High - x.Low) * seen.X, y.Low + (y.High - y.Low) * seen.Y));
        cols.Add(color);
    }

    void Quad(Span x, Span y)
    {
        // Mirrors the position about the middle of the area together with the texture, so borders
        // change sides and a partial fill starts from the other end.
        if ((flip & Flip.Horizontally) != 0)
            x = x.Mirrored(area.X * 2 + area.Width);
        if ((flip & Flip.Vertically) != 0)
            y = y.Mirrored(area.Y * 2 + area.Height);
        verts.Add(new(x.From, y.From, 0));
        verts.Add(new(x.From, y.To, 0));
        verts.Add(new(x.To, y.To, 0));
        verts.Add(new(x.To, y.From, 0));
        uvs.Add(new(x.Low, y.Low));
        uvs.Add(new(x.Low, y.High));
        uvs.Add(new(x.High, y.High));
        uvs.Add(new(x.High, y.Low));
        for (int i = 0; i < 4; i++)
            cols.Add(color);
    }

    /// <summary>A range along one axis with its texture coordinates.</summary>
    readonly record struct Span(float From, float To, float Low, float High)
    {
        /// <summary>
        /// Shortens the range and its texture coordinates in proportion: 0 to 40 with coordinates
        /// 0.2 to 0.6, cut to 0 to 10, keeps 0.2 to 0.3. From must not exceed To, or Math.Clamp
        /// throws.
        /// </summary>
        public Span Cut(float from, float to)
        {
            (from, to) = (Math.Clamp(from, From, To), Math.Clamp(to, From, To));
            float scale = To > From ? (High - Low) / (To - From) : 0;
            return new(from, to, Low + (from - From) * scale, Low + (to - From) * scale);
        }

        public Span Mirrored(float twiceMiddle) => new(twiceMiddle - To, twiceMiddle - From, High, Low);
    }

    /// <summary>The one or three ranges into which a sprite is divided along an axis.</summary>
    readonly struct Axis
    {
        /// <summary>Minimum size in pixels of the decorated corners of sliced sprites.</summary>
        const int CornerPixels = 24;

        readonly Span m_first, m_middle, m_last;

        public Axis(SpriteType type, float start, float size, float pixels, int own, int low, int high, int overhang, float uvStart, float uvEnd)
        {
            float perPixel = own > 0 ? (uvEnd - uvStart) / own : 0, over = overhang / pixels;
            if (type == SpriteType.Tiled)
            {
                // Leaves the overhang out of both position and texture, so that neighbouring tiles
                // meet without a gap.
                Count = 1;
                m_first = new(start, start + size, uvStart + overhang * perPixel, uvEnd - overhang * perPixel);
                return;
            }
            if (low + high == 0 || type == SpriteType.Simple)
            {
                Count = 1;
                // The overhang grows with the sprite: at 2 pixels per unit, 40 pixels with an
                // overhang of 4 are naturally 16 units long, so a size of 32 doubles the overhang
                // from 2 to 4 units.
                float natural = (own - 2 * overhang) / pixels, stretched = natural > 0 ? over * size / natural : over;
                m_first = new(start - stretched, start + size + stretched, uvStart, uvEnd);
                return;
            }
            Count = 3;
            if (low + high > size * pixels * 2 / 3) // Reduces the borders, so that enough of the middle remains for colour gradients.
                (low, high) = (Fitting(low, size * pixels), Fitting(high, size * pixels));
            // Fitting can still leave borders that are too long, and these are squeezed: for 30
            // pixels, two borders of 24 shrink to 15 each and the middle vanishes.
            float shrink = Math.Min(1, size * pixels / (low + high)) / pixels;
            float from = start + low * shrink, to = start + size - high * shrink;
            float uvFrom = uvStart + (low + overhang) * perPixel, uvTo = uvEnd - (high + overhang) * perPixel;
            m_first = new(start - over, from, uvStart, uvFrom);
            m_middle = new(from, to, uvFrom, uvTo);
            m_last = new(to, start + size + over, uvTo, uvEnd);
        }

        /// <summary>
        /// Limits a border to a third of the size or to CornerPixels, whichever is larger, without
        /// enlarging it: for 90 pixels, borders of 40 become 30. The pixels cut from the border
        /// then belong to the middle range.
        /// </summary>
        static int Fitting(int border, float size) => Math.Min(border, Math.Max(CornerPixels, (int)(size / 3)));

        public int Count { get; }

        public Span this[int index] => index == 0 ? m_first : index == 1 ? m_middle : m_last;

        /// <summary>
        /// An undivided sprite counts as middle, so that Repeat tiles it.
        /// </summary>
        public bool IsMiddle(int index) => Count == 1 || index == 1;
    }
}
