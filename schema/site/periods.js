// The published periods come as a list of choices; a link for each is one click less.
for (const select of document.querySelectorAll('select')) {
  const list = document.createElement('ul');
  list.className = 'menu';
  list.setAttribute('aria-labelledby', select.getAttribute('aria-labelledby'));
  for (const option of select.options) {
    const published = !option.value.endsWith('.htm');
    if (!published && select.length > 1) continue;
    const item = list.appendChild(document.createElement('li'));
    const entry = item.appendChild(document.createElement(published ? 'a' : 'span'));
    entry.textContent = option.text;
    if (published) entry.href = option.value;
  }
  select.replaceWith(list);
}
