using System.Numerics;
using Engine.Core;

namespace Nerith;

/// <summary>Places sections like words in lines, so that those with one or two cards share a row.</summary>
public class SectionFlow : Component
{
    [Data] int columns = 3;
    /// <summary>The size of a card, with the gap behind and below it.</summary>
    [Data] Vector2 cell = new(342, 462);
    [Data] float headingHeight = 96, margin = 20;

    public void Arrange(IEnumerable<CharacterCollectionSection> sections)
    {
        var (column, top, rowHeight) = (0, margin, 0f);
        foreach (var section in sections.Where(section => section.ListedCards > 0))
        {
            var width = Math.Min(section.ListedCards, columns);
            var height = headingHeight + cell.Y * MathF.Ceiling((float)section.ListedCards / columns);
            if (column + width > columns) (column, top) = (0, top + rowHeight);
            section.RectTransform.AnchoredPosition = new((column - columns / 2f) * cell.X, -top);
            section.RectTransform.SizeDelta = new(width * cell.X, height);
            column += width;
            rowHeight = height;
        }
        RectTransform.SizeDelta = RectTransform.SizeDelta with { Y = top + rowHeight + margin };
    }
}
