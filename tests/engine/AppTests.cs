/*
 * Checks that App.OpenAddress passes on only http and https addresses, with a window that records
 * what it is told to open.
 */
using Engine.Core;

namespace Tests;

public class AppTests : HostTest
{
    sealed class Browser : IWindow
    {
        public string? Opened { get; private set; }
        public string Clipboard { get; set; } = "";
        public void KeepScreenOn(bool on) { }
        public void Notify(Notice notice) { }
        public void LeaveReminders((DateTime Time, Notice Notice)[] reminders) { }
        public void TakeBackReminders() { }
        public void Hide() { }
        /// <summary>
        /// AbsoluteUri is the escaped form, so a blank arrives as %20 and a bare host gains a
        /// slash.
        /// </summary>
        public bool Open(Uri address) => (Opened = address.AbsoluteUri) is not null;
    }

    /// <summary>
    /// Three of the refused rows contain a web address further inside; only the beginning counts.
    /// </summary>
    [Theory]
    [InlineData("https://example.org/a b", "https://example.org/a%20b")]
    [InlineData("http://example.org", "http://example.org/")]
    [InlineData("/bin/sh #https://example.org", null)]
    [InlineData("file:///tmp/https://x", null)]
    [InlineData("--run=https://example.org", null)]
    [InlineData("", null)]
    public void Only_web_addresses_are_opened(string address, string? opened)
    {
        var browser = new Browser();
        App.Window = browser;
        var done = App.OpenAddress(address);
        // The window is static state and would otherwise stay for later tests.
        App.Window = null;
        Assert.Equal((opened is not null, opened), (done, browser.Opened));
    }
}
