/*
 * Checks the two JSON formats of the engine by writing objects, reading them back and comparing.
 * `RecordJson` handles saved records: fields, and private or property members marked `[Data]`,
 * with exact names. `WebJson` handles messages through their public properties and reads names in
 * any case. `Saved` and `Message` are the samples, each with members that the format must treat
 * differently. Both formats must keep numbers exact and refuse what a double cannot hold.
 */
using System.Numerics;
using System.Text.Json;
using Engine.Core;

namespace Tests;

public class JsonTests
{
    class Base
    {
        [Data] long _created;
        public Base With(long created) { _created = created; return this; }
        public long Created => _created;
    }

    enum Mood { Calm, Cross }

    /// <summary>
    /// The members that must not be written are here on purpose: one marked `[NotData]`, a
    /// delegate, a readonly field, and a property without `[Data]`.
    /// </summary>
    class Saved : Base
    {
        public string? name;
        public int[]? owned;
        [Data] double _ratio = 0.1;
        public Mood mood = Mood.Cross;
        public Inner inner = new();
        public Dictionary<string, int> counts = [];
        [Data] public bool Open { get; private set; } = true;
        public Vector2 place;
        public Colour tint = Colour.White;
        [NotData] public int cache = 5;
        public Action? changed;
        public readonly int fixedValue = 7;
        public double Ratio { get => _ratio; set => _ratio = value; }
    }

    class Inner { public float share = 0.5f; public List<string> words = ["a"]; }

    [Fact]
    public void A_record_is_written_base_class_first()
    {
        // `With` returns a `Base`, so the text also shows that the members of the actual class,
        // `Saved`, are written. A null string becomes "" and a null array [], and an enum is
        // written as its number.
        var saved = new Saved { counts = { ["x"] = 1 }, place = new(1, 2.5f) }.With(long.MaxValue);
        Assert.Equal("""{"_created":9223372036854775807,"name":"","owned":[],"_ratio":0.1,"mood":1,"inner":{"share":0.5,"words":["a"]},"counts":{"x":1},"Open":true,"place":"1 2.5","tint":"#ffffff"}""",
            RecordJson.Write(saved));
    }

    [Fact]
    public void Missing_keys_keep_what_the_constructor_gave_and_unknown_ones_are_ignored()
    {
        // 9007199254740993 is 2^53 + 1, which a double would round to ...992, so whole numbers
        // must not pass through one. An enum may also be read by name. "NAME" does not match
        // `name`, which stays null.
        var read = RecordJson.Read<Saved>("""{"_created":9007199254740993,"strange":{"a":[1]},"mood":"Calm","inner":{"words":["b","ü"]},"Open":false,"NAME":"no"}""")!;
        Assert.Equal((9007199254740993, 0.1, Mood.Calm, 0.5f, false, null), (read.Created, read.Ratio, read.mood, read.inner.share, read.Open, read.name));
        Assert.Equal(["b", "ü"], read.inner.words);
        // Overlay changes only the keys it is given: `Open` stays false and does not go back to
        // the true of the constructor.
        RecordJson.Overlay("""{"_ratio":1e-7,"place":"3 4"}""", read);
        Assert.Equal((1e-7, new Vector2(3, 4), false), (read.Ratio, read.place, read.Open));
    }

    /// <summary>
    /// The cases are a fraction without an exact binary form, the largest and the smallest positive
    /// double, and a whole number beyond 2^53.
    /// </summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(1.7976931348623157E+308)]
    [InlineData(4.9E-324)]
    [InlineData(123456789012345680)]
    public void Doubles_read_back_equal(double value)
    {
        Assert.Equal(value, RecordJson.Read<Saved>(RecordJson.Write(new Saved { Ratio = value }))!.Ratio);
        Assert.Equal(value, WebJson.Read<Message>(WebJson.Write(new Message { Score = value }))!.Score);
    }

    [Fact]
    public void Infinity_is_refused_by_the_name_of_its_field()
    {
        // The value is set through the property `Ratio`, but the error names the class and the
        // field that is written.
        Assert.Contains("Saved._ratio", Assert.Throws<JsonException>(() => RecordJson.Write(new Saved { Ratio = double.NaN })).Message);
        Assert.Contains("Score", Assert.Throws<JsonException>(() => WebJson.Write(new Message { Score = double.PositiveInfinity })).Message);
    }

    /// <summary>
    /// 1e999 is valid JSON but overflows a double, so it is refused instead of becoming infinity. A
    /// wrong element is reported by the field of its array, and text after the end of the object is
    /// an error too.
    /// </summary>
    [Theory]
    [InlineData("""{"_ratio":"much"}""", "Saved._ratio")]
    [InlineData("""{"_ratio":1e999}""", "Saved._ratio")]
    [InlineData("""{"_ratio":"NaN"}""", "Saved._ratio")]
    [InlineData("""{"owned":[1,2.5]}""", "Saved.owned")]
    [InlineData("""{"inner":3}""", "Saved.inner")]
    [InlineData("""{"name":"a"} x""", "x")]
    public void A_value_of_the_wrong_kind_is_an_error_that_names_it(string json, string named) =>
        Assert.Contains(named, Assert.ThrowsAny<JsonException>(() => RecordJson.Read<Saved>(json)).Message);

    class Message
    {
        public string? Text { get; set; }
        public int Count { get; set; }
        public int? Maybe { get; set; }
        public double Score { get; set; }
        public Mood Mood { get; set; }
        public List<Message>? Replies { get; set; }
        public Dictionary<string, object?>? Extra { get; set; }
    }

    [Fact]
    public void Messages_carry_every_public_member()
    {
        // Unlike in a record, null members are written as null, and ü stays as it is instead of
        // being escaped.
        Assert.Equal("""{"Text":null,"Count":1,"Maybe":null,"Score":2,"Mood":1,"Replies":null,"Extra":{"a":1.5,"b":"ü"}}""",
            WebJson.Write(new Message { Count = 1, Score = 2, Mood = Mood.Cross, Extra = new() { ["a"] = 1.5, ["b"] = "ü" } }));
        var read = WebJson.Read<Message>("""{"text":"hi","COUNT":3,"other":1,"replies":[{"score":0.25}],"extra":{"n":9007199254740993,"list":[true,1.0]}}""")!;
        Assert.Equal(("hi", 3, 0.25), (read.Text, read.Count, read.Replies![0].Score));
        // Values without a declared type get theirs from how they are written: a whole number
        // becomes a long, 1.0 a double.
        Assert.Equal(9007199254740993L, read.Extra!["n"]);
        Assert.Equal(new object[] { true, 1.0 }, (List<object?>)read.Extra["list"]!);
        // Null is refused for a plain int, while `Maybe`, an `int?`, can hold it.
        Assert.Throws<JsonException>(() => WebJson.Read<Message>("""{"Count":null}"""));
        Assert.Throws<JsonException>(() => WebJson.Read<Message>("""{"Score":1e999}"""));
    }

    /// <summary>
    /// In the short form each digit is doubled: f80 gives ff8800. Of 0.5 0 1 the half becomes
    /// 127.5, rounded to 80 in hex. A part above 1 has no hex form, so such a colour is written as
    /// four numbers. A null stands for text that is refused.
    /// </summary>
    [Theory]
    [InlineData("#f80", "#ff8800")]
    [InlineData("#10203040", "#10203040")]
    [InlineData("White", "#ffffff")]
    [InlineData("0.5 0 1", "#8000ff")]
    [InlineData("2 1 1", "2 1 1 1")]
    [InlineData("#12", null)]
    [InlineData("whit", null)]
    [InlineData("", null)]
    public void Colours_are_read(string text, string? colour) =>
        Assert.Equal(colour, Colour.TryParse(text, out var read) ? read.ToString() : null);
}
